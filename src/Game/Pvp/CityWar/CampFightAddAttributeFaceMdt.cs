namespace Bannerhall.Game;

/// <summary>Sells bonuses for the war's battles: for the player, and for his whole team.</summary>
[Screen(PanelID.CampFightAddAttributeFace, Field = "campFightAddAttributeMdt")]
public sealed partial class CampFightAddAttributeFaceMdt : MediatorBase<CampFightAddAttributeUIPanel>
{
    const int Totals = 4055;

    readonly List<CFAddAttributeItem> itemList = [];
    PageTabs? tabs;
    CF_ADD_ATTRIBUTE_TYPE shownType = CF_ADD_ATTRIBUTE_TYPE.add_personal_attribute;

    public void SetData(CF_ADD_ATTRIBUTE_TYPE type) => shownType = type;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseCampFightAddAttributeFace);
        tabs = new(i =>
        {
            shownType = (CF_ADD_ATTRIBUTE_TYPE)(i + 1);
            Refresh();
        }, [], (view.Button_presonal_go, view.Sprite_presonal_selete_sp, view.Label_presonal_txt),
        (view.Button_team_go, view.Sprite_team_selete_sp, view.Label_team_txt));
        itemList.AddRange(ItemBase.Rows<CFAddAttributeItem>(view.Grid_buyAtt_grd.Object));
    }

    public override void OnOpen()
    {
        While(open: MsgCampFight.OwnStateTold, Refresh);
        Refresh();
        MsgCampFight.Instance.ReqPersonInfo();
    }

    void Refresh()
    {
        tabs!.Show((int)shownType - 1);
        if (ZORUR.GameDataMgr.campFightData.GetPlayerUnit(isCreating: true) is not { } own) return;
        var offered = own.GetAddAttributeList().FindAll(bonus => bonus.cfg.type == (int)shownType);
        for (var i = 0; i < itemList.Count && i < offered.Count; i++) itemList[i].UpdateView(offered[i]);
        view.Label_Attribute_txt.Text = JSUtil.GetGreenTxt(Text(Totals, own.BonusOf(CAMPFIGHT_ADD_ATTRIBUTE.CAA_ATTACK, shownType),
            own.BonusOf(CAMPFIGHT_ADD_ATTRIBUTE.CAA_DEFENSE, shownType), own.BonusOf(CAMPFIGHT_ADD_ATTRIBUTE.CAA_HP, shownType)));
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(itemList);
}

[Template("UI/CampFight/CampFightAddAttributeFace")]
public sealed partial class CampFightAddAttributeUIPanel : PanelBase;

/// <summary>A bonus with its price.</summary>
[Template("UI/CampFight/CampFightAddAttributeFace", "buy_go")]
public sealed partial class CFAddAttributeItem : ItemBase
{
    const int FirstName = 4056, SoldOut = 4060;

    static readonly (Color Top, Color Bottom)[] colors =
    [
        (Color.FromBytes(236, 166, 81), Color.FromBytes(247, 41, 19)), (Color.FromBytes(251, 246, 138), Color.FromBytes(254, 161, 38)),
        (Color.FromBytes(160, 248, 87), Color.White),
    ];

    static readonly string[] icons = ["gjpic", "fypic", "smpci"];

    readonly OneAnswer answer = new();
    [At] SceneObject Effect_upgrade;
    CampFightAddAttributeUnit? data;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Effect_upgrade.Active = false;
        Button_buy.OnTapOnce(Buy);
    }

    public void UpdateView(CampFightAddAttributeUnit bonus)
    {
        data = bonus;
        var row = bonus.cfg;
        if (row.name is >= 1 and <= 3)
        {
            Label_tile.Text = Text(FirstName + row.name - 1, row.value1 * 0.01f);
            Label_tile.UsesGradient = true;
            (Label_tile.GradientTop, Label_tile.GradientBottom) = colors[row.name - 1];
            Sprite_att_icon.SpriteName = icons[row.name - 1];
        }
        (Label_cost.Text, count_txt.Text) = ($"x{row.itemnum}", $"{bonus.count}/{row.limit}");
        Sprite_cost_icon.SpriteName = CfgMgr.Instance.GetItemCfg(row.itemid)?.largeIcon ?? "";
    }

    void Buy()
    {
        if (data is not { cfg: { } row } bonus) return;
        if (bonus.count >= row.limit)
        {
            Say(SoldOut);
            return;
        }
        if (!Player.IsGoldFulfil((uint)row.itemnum)) return;
        var isForTeam = row.type == (int)CF_ADD_ATTRIBUTE_TYPE.add_team_attribute;
        answer.WaitFor(isForTeam ? MsgCampFight.TeamBonusBought : MsgCampFight.OwnBonusBought, about: bonus.id, () =>
        {
            if (data?.id == bonus.id) Celebrate();      // he may look at the others by now
        });
        if (isForTeam) MsgCampFight.Instance.ReqBuyTeamBuff(bonus.id);
        else MsgCampFight.Instance.ReqBuyPersonBuff(bonus.id);
    }

    void Celebrate()
    {
        Effect_upgrade.Active = false;
        Effect_upgrade.Active = true;
        var row = mTransform!;
        ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_campfight_buybuff,
            Sprite_att_icon.Transform.LocalPosition + row.LocalPosition + row.Parent!.LocalPosition, [JSUtil.GetGreenTxt(Label_tile.Text)]);
    }

    public override void OnDestroy()
    {
        answer.Forget();
        base.OnDestroy();
    }
}
