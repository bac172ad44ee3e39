namespace Bannerhall.Game;

/// <summary>One place that yields the wanted item. Other screens show these rows on pages of their own.</summary>
[Template(PATH)]
public sealed partial class GetwayItem : ItemBase
{
    public const string PATH = "UI/PropGetwayUI/GetwayItem";
    const int Closed = 14;
    const int Stage = 1, FamousGeneral = 14;      // kinds of destinations

    [At] Sprite Button_goto_go;
    [At] Label Label_btn;

    JSCPropGetwayCfg? cfg;

    /// <summary>What the player looks for. Another window of sources may come and go before he taps.</summary>
    (uint Item, uint Count) aim;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Button_goto_go.OnTap(OnClickGotoBtn);
    }

    public void UpdateView(int id)
    {
        cfg = CfgMgr.Instance.GetPropGetwayCfg(id);
        aim = (ZORUR.GameDataMgr.getwayData.id, ZORUR.GameDataMgr.getwayData.demandeNum);
        if (cfg == null) return;
        (Sprite_icon.SpriteName, Label_name.Text, Label_des.Text) = (cfg.icon, cfg.tileName, cfg.des);
        if (cfg.sysType is Stage or FamousGeneral)
            SetButtonState(ZORUR.LevelMgr.IsOpening(Levels.GetCheckPointUnit((uint)cfg.param2), false));
        else SetButtonState(cfg.Level_limit_show == 0 || IsOpen((Function)cfg.Level_limit_show));
    }

    public void SetButtonState(bool isOpen)
    {
        Label_btn.Text = Text(isOpen ? Texts.Go : Closed);
        Button_goto_go.Color = isOpen ? Color.White : new Color(0, 1, 1);
    }

    /// <summary>A closed place says itself why it is closed.</summary>
    public void OnClickGotoBtn()
    {
        if (cfg == null) return;
        var way = ZORUR.GameDataMgr.faceGotoData;
        // Whoever fetches stamina on the way is still after what he was after before.
        if (aim.Item != ItemData.POWER) way.AssinAimPropData(aim.Item, aim.Count);
        way.FaceGoto(cfg.id);
    }
}
