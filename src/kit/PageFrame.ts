import { defineComponent, h, nextTick, onErrorCaptured, provide, ref, type PropType } from 'vue'
import { pageKey } from './hooks'
import { runHooks, type Page } from './stack'
import { tapListeners } from './taps'
import PullDown from './PullDown.vue'
import TitleBar from './TitleBar.vue'

/** Distance from the end of a page, in px, at which its bottom counts as reached. */
const REACH = 50

/**
 * Runs the page's `onReachBottom` handlers when the user has scrolled to the bottom. They run again only after the page
 * has grown, or after the user has scrolled up and down again.
 */
function bottomWatcher(page: Page) {
  const reach = Number(page.route.window.onReachBottomDistance ?? REACH)
  let told = 0
  return ({ scrollHeight, scrollTop, clientHeight }: HTMLElement) => {
    const near = scrollHeight - scrollTop - clientHeight <= reach
    if (near && told !== scrollHeight) runHooks(page, 'bottom')
    told = near ? scrollHeight : 0
  }
}

/** One page with its own scroller. Its style `contain: layout` keeps popups with a fixed position inside the page. */
export default defineComponent({
  props: { page: { type: Object as PropType<Page>, required: true }, covered: Boolean },
  setup(props) {
    const { page } = props
    const { window, meta } = page.route
    const opened = ref(false)
    const tellBottom = bottomWatcher(page)
    provide(pageKey, page)
    onErrorCaptured(error => {
      if (opened.value) return
      page.failure = error
      return false
    })

    const onScroll = ({ currentTarget }: Event) => {
      const scroller = currentTarget as HTMLElement
      runHooks(page, 'scroll', scroller.scrollTop)
      tellBottom(scroller)
    }
    const view = () =>
      h(page.view!, {
        // The page's `onShow` handlers run before its child components are set up. So the child components can use what
        // the handlers have set.
        onVnodeBeforeMount: () => {
          if (!page.failure) runHooks(page, 'show')
        },
        onVnodeMounted: () => {
          opened.value = true
          if (!page.failure) void nextTick(() => runHooks(page, 'ready'))
        },
      })

    const hasBar = window.navigationStyle !== 'custom'
    return () =>
      h(
        'section',
        {
          class: ['page', { covered: props.covered, [window.animationType ?? '']: window.animationType }],
          style: { background: window.background },
          inert: props.covered || undefined,
          ...tapListeners,
        },
        [
          hasBar &&
            h(TitleBar, { title: window.navigationBarTitleText, back: !meta.isTabBar, class: 'z-10! border-b' }),
          h(
            'div',
            {
              class: ['page-scroller', { still: window.disableScroll }],
              // With 0, the Tab key can focus the scroller, so that the arrow keys scroll a page without any button. A
              // page with its own title bar always has a button, so it gets -1. Don't leave out the -1: an iPhone would
              // show a focus ring on the button of a modal that opens after a tap.
              tabindex: hasBar ? 0 : -1,
              ref: element => {
                if (element) page.scroller = element as HTMLElement
              },
              onScrollPassive: onScroll,
            },
            window.enablePullDownRefresh ? h(PullDown, null, view) : view(),
          ),
        ],
      )
  },
})
