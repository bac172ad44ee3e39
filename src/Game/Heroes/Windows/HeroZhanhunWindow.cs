namespace Bannerhall.Game;

/// <summary>Raises a battle soul, as often as the player likes.</summary>
[Screen(PanelID.HeroZhanhunFace, "HeroZhanhunFace", Field = "heroZhanhunMdt")]
public sealed partial class HeroZhanhunWindow : MediatorBase<HeroZhanhunWindowPanel>
{
    const int LevelOfMost = 5201, Level = 5202;

    uint heroId, zhanhunId;
    bool requestMessageEnd = true;

    ZhanhunUnit? Soul => Roster.GetHeroUnit(heroId)?.GetZhanhunUnit(zhanhunId);

    public void SetData(uint hero, uint soul) => (heroId, zhanhunId) = (hero, soul);

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseHeroZhanhunFace);
        view.Button_ok_go.OnEachTap(OnClickUpBtn);
    }

    public override void OnOpen()
    {
        requestMessageEnd = true;
        While(open: MsgHero.BattleSoulTold, UpdatePanel);
        While(open: MsgLogin.PlayerChanged, UpdatePanel);
        While(open: MsgHero.BattleSoulRaised, () =>
        {
            requestMessageEnd = true;
            view.ui_zhanhun_shengji_ps.Burst();
        });
        WhenRefused<Request10471>(() => requestMessageEnd = true);
        UpdatePanel();
    }

    void UpdatePanel()
    {
        if (Soul is not { } soul || soul.GetZhanhunUpgradeCfg() is not { } now) return;
        view.Sprite_icon_sp.SpriteName = soul.cfg.icon;
        view.Label_name_txt.Text = soul.cfg.name;
        view.Label_lv_txt.Text = Text(LevelOfMost, soul.lv, soul.cfg.level_limit);
        (view.Label_topAtt_title_txt.Text, view.Label_topAtt_key_txt.Text, view.Label_topAtt_value_txt.Text) = (Text(Level, now.level),
            JSUtil.GetAttributeName(now.value), soul.Bonus(now));
        var next = soul.IsMax ? null : soul.GetNextZhanhunUpgradeCfg();
        view.Sprite_jantou_go.Active = view.Obj_up_next_go.Active = view.Obj_cost_go.Active = next != null;
        if (next != null)
            (view.Label_nextAtt_title_txt.Text, view.Label_nextAtt_key_txt.Text, view.Label_nextAtt_value_txt.Text) = (Text(Level, next.level),
                JSUtil.GetAttributeName(next.value), soul.Bonus(next));
        view.Sprite_propIcon1_sp.SpriteName = CfgMgr.Instance.GetItemCfg(now.item1)?.icon ?? "";
        view.Sprite_propIcon2_sp.SpriteName = CfgMgr.Instance.GetItemCfg(now.item2)?.icon ?? "";
        var held = Bag.GetPropUnitCount((uint)now.item1);
        view.Label_costNum1_txt.Text = Shade($"{now.item_number1}/{held}", held >= now.item_number1);
        view.Label_costNum2_txt.Text = Shade(JSUtil.NumToString_wan((uint)now.item_number2), Player.GetCountByItemId((uint)now.item2) >= now.item_number2);
        JSUtil.SetButtonState(view.Button_ok_go, next != null);
    }

    void OnClickUpBtn()
    {
        if (!requestMessageEnd || Soul?.GetZhanhunUpgradeCfg() is not { } row) return;
        if (!Bag.IshavePropByNum((uint)row.item1, row.item_number1))
            Say(Texts.TooFew, CfgMgr.Instance.GetItemCfg(row.item1)?.name);
        else if (Player.IsCopperFulfil((uint)row.item_number2))
        {
            requestMessageEnd = false;
            MsgHero.Instance.ReqZhanhunUpgrade(heroId, zhanhunId);
        }
    }

    static string Shade(string text, bool isEnough) => isEnough ? JSUtil.GetGreenTxt(text) : JSUtil.GetRedTxt(text);
}

[Template("UI/Heroes/HeroZhanhunFace")]
public partial class HeroZhanhunWindowPanel : PanelBase;
