/** Where an enterprise is, with the names and codes of the app's region tree. */
export interface Place {
  provinceCode: string
  provinceName: string
  /** The code and name of the city. Municipalities such as 上海市 have their district here, as in the region tree. */
  cityCode: string
  cityName: string
  districtCode: string
  districtName: string
  /** The name of the city without "市", as enterprises have it in their names. */
  short: string
  /** The short name of the city with the district, such as "杭州西湖区". */
  label: string
  areaCode: string
  lat: number
  lon: number
}

// Each line is: province | city | telephone code, latitude, longitude | districts
const table = `
11北京市||010 39.905 116.407|110105朝阳区 110108海淀区 110106丰台区 110115大兴区
12天津市||022 39.085 117.201|120116滨海新区 120101和平区 120104南开区
21辽宁省|2102大连市|0411 38.914 121.615|210202中山区 210211甘井子区
31上海市||021 31.230 121.474|310115浦东新区 310104徐汇区 310112闵行区 310106静安区
32江苏省|3201南京市|025 32.060 118.797|320115江宁区 320106鼓楼区 320105建邺区
32江苏省|3205苏州市|0512 31.299 120.585|320508姑苏区 320583昆山市
32江苏省|3202无锡市|0510 31.491 120.312|320211滨湖区 320214新吴区
33浙江省|3301杭州市|0571 30.274 120.155|330106西湖区 330108滨江区 330110余杭区
33浙江省|3302宁波市|0574 29.868 121.544|330203海曙区 330212鄞州区
34安徽省|3401合肥市|0551 31.821 117.227|340104蜀山区 340111包河区
35福建省|3502厦门市|0592 24.480 118.089|350203思明区 350206湖里区
37山东省|3701济南市|0531 36.651 117.120|370102历下区 370103市中区
37山东省|3702青岛市|0532 36.067 120.383|370202市南区 370212崂山区
41河南省|4101郑州市|0371 34.747 113.625|410105金水区 410102中原区
42湖北省|4201武汉市|027 30.593 114.305|420111洪山区 420106武昌区
43湖南省|4301长沙市|0731 28.228 112.939|430104岳麓区 430102芙蓉区
44广东省|4401广州市|020 23.129 113.264|440106天河区 440104越秀区 440111白云区
44广东省|4403深圳市|0755 22.543 114.058|440305南山区 440304福田区 440306宝安区
44广东省|4419东莞市|0769 23.021 113.752|
50重庆市||023 29.563 106.551|500103渝中区 500112渝北区
51四川省|5101成都市|028 30.573 104.066|510107武侯区 510104锦江区 510116双流区
61陕西省|6101西安市|029 34.341 108.940|610113雁塔区 610112未央区
81香港特别行政区||00852 22.320 114.170|`

/**
 * The app's map can start in these two districts, so their positions are exact. Other districts get invented positions
 * near the centre of their city.
 */
const points: Record<string, { lat: number; lon: number } | undefined> = {
  滨江区: { lat: 30.208, lon: 120.212 },
  包河区: { lat: 31.79, lon: 117.262 },
}

const codeAndName = (text = '') => /^(\d*)(.*)$/.exec(text)!.slice(1)

export const places: Place[] = table
  .trim()
  .split('\n')
  .flatMap(line => {
    const [province, city, position, districts] = line.split('|')
    const [provinceCode, provinceName] = codeAndName(province)
    const [areaCode, lat, lon] = position.split(' ')
    const short = (codeAndName(city)[1] || provinceName).replace(/市$|特别行政区$/, '')
    return districts.split(' ').map((district, index) => {
      const [[cityCode, cityName], [districtCode, districtName]] = city
        ? [codeAndName(city), codeAndName(district)]
        : [codeAndName(district), ['', '']]
      return {
        provinceCode,
        provinceName,
        cityCode,
        cityName,
        districtCode,
        districtName,
        short,
        areaCode,
        label: short + (districtName || (!city && cityName) || ''),
        lat: +(+lat + index * 0.03).toFixed(3),
        lon: +(+lon + index * 0.04).toFixed(3),
        ...points[districtName],
      }
    })
  })

/** Whether a place is in the region with this code. An empty code is the whole country. */
export const liesIn = (place: Place, code: string) =>
  !code || [place.provinceCode, place.cityCode, place.districtCode].includes(code)

export const placeName = ({ provinceName, cityName, districtName }: Place) => provinceName + cityName + districtName
