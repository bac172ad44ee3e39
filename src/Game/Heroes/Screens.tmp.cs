namespace Bannerhall.Game;
public sealed class HeroInfoFaceMdt { public enum HeroInfoPanelToggle { hpt_none = -1, hpt_jinhua, hpt_shengxing, hpt_shengji, hpt_jineng, hpt_xiangqing, hpt_peiyang, hpt_wuhun = 10, hpt_zhanhun, hpt_junzhi, hpt_jinjie } }
public sealed class HeroFaceMdt { public bool updateState; }
partial class FaceCenter { public HeroFaceMdt? heroFaceMdt; public void OpenHeroComposeFace(uint id) { } }
