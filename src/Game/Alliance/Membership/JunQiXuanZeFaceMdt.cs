namespace Bannerhall.Game;

/// <summary>Chooses the banner of an alliance that is to be founded.</summary>
[Screen(PanelID.JunQiXuanZeFace, "JunQiXuanZe")]
public sealed partial class JunQiXuanZeFaceMdt : MediatorBase<JunQiXuanZeUIPanel>
{
    public static readonly GameEvent BannerChosen = new(PanelEventID.EV_SHILI_UPDATA_JUNQI);

    public override int needPanelNum => 4;

    public override void OnInit()
    {
        var row = 1;
        foreach (var child in view.touXiang_tb.Transform.Children)
        {
            var banner = CfgMgr.Instance.GetUnionFlagCfg(row++)?.flag;
            child.Object.Active = banner != null;
            if (banner == null) continue;
            child.Object.Name = child.Object.Get<Sprite>()!.SpriteName = banner;
            child.Object.OnTap(() => xuanZhong(banner));
        }
        view.Bt_guanBi_sp.OnTap(Screens.CloseJunQiXuanZe);
    }

    public override void OnOpen() { }

    static void xuanZhong(string banner)
    {
        ZORUR.GameDataMgr.shiLiData.junQiXiuGai = banner;
        BannerChosen.Raise();
        Screens.CloseJunQiXuanZe();
    }
}

[Template("UI/Union/JunQiXuanZeFace")]
public partial class JunQiXuanZeUIPanel : PanelBase;
