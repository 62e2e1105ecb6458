import { defineComponent, h, nextTick, onErrorCaptured, provide, ref, type PropType } from 'vue'
import { pageKey } from './hooks'
import { runHooks, type Page } from './stack'
import { tapListeners } from './taps'
import PullDown from './PullDown.vue'
import TitleBar from './TitleBar.vue'

/** px before the end at which the bottom counts as reached. */
const REACH = 50

/** Tells once for each arrival: again only when the content has grown or the user has scrolled away. */
function bottomWatcher(page: Page) {
  const reach = Number(page.route.window.onReachBottomDistance ?? REACH)
  let told = 0
  return ({ scrollHeight, scrollTop, clientHeight }: HTMLElement) => {
    const near = scrollHeight - scrollTop - clientHeight <= reach
    if (near && told !== scrollHeight) runHooks(page, 'bottom')
    told = near ? scrollHeight : 0
  }
}

/** One page with its own scroller. `contain` makes its fixed heads and popups its own. */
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
        // Before the first drawing, so that the components inside find what the page sets when it is shown.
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
              // Keys can scroll a text without any control. An iPhone's tap gives the focus to no button, but to what is around it.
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
