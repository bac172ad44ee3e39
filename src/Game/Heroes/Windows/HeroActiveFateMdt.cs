namespace Bannerhall.Game;

/// <summary>Bonds that have just become whole.</summary>
[Screen(PanelID.HeroActiveFateFace, "HeroActiveFateFace", Field = "heroActiveFateFace")]
public sealed partial class HeroActiveFateMdt : MediatorBase<HeroActiveFatePanel>
{
    const int RowHeight = 300, Frame = 40;
    const float SingleStandsLower = -470;      // a new hero's name and words are read above it

    readonly List<FateItem> rows = [];
    int[] _fateIds = [];
    int heroID, type;

    public void SetDate(int[] fateIds, int id, int type) => (_fateIds, heroID, this.type) = (fateIds, id, type);

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseHeroActiveFateFace);
        view.frame_sp.ResizesCollider = true;      // a tap below it is one beside it
    }

    public override void OnOpen()
    {
        const int MostShown = 2;
        view.Panel_item_pn.Depth = view.depth + 1;
        view.Label_active_num_txt.Text = $"{_fateIds.Length}";
        Fill(rows, view.Grid_grd, view.FateItem, _fateIds, (row, id) =>
        {
            if (CfgMgr.Instance.GetHeroWithEageCfg(id) is { } bond) row.UpdateView(bond, heroID, type);
        });
        view.frame_sp.Height = Math.Min(_fateIds.Length, MostShown) * RowHeight + Frame;
        view.mTransform!.LocalPosition = new Vector3(0, _fateIds.Length == 1 ? SingleStandsLower : 0, 0);
        view.Panel_item_pn.Get<ScrollView>()?.ResetPosition();
    }

    public override void OnDestroy() => _fateIds = [];
}

[Template("UI/Heroes/HeroActiveFateFace")]
public partial class HeroActiveFatePanel : PanelBase;

/// <summary>One of those bonds: its name, what it gives and who belongs to it.</summary>
[Template("UI/Heroes/HeroActiveFateFace", "FateItem")]
public sealed partial class FateItem : BondRow
{
    const int Partners = 1, Equipment = 2, Things = 3;      // what a bond joins; things end with the hero himself
    const int OfStone = 20, WithHero = 60312;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        TakePlaces(Grid);
    }

    /// <param name="type">20 when a fate stone of the hero has done it: then he is named too.</param>
    public void UpdateView(JSCHeroWithEageCfg bond, int heroId, int type)
    {
        var name = type == OfStone ? Text(WithHero, CfgMgr.Instance.GetHerosCfg(heroId)?.name) : "";
        Label_fateName.Text = bond.name + name;
        var lines = bond.describe.Split('\n');
        Label_description.Text = lines.Length > 1 ? lines[1] : lines[0];
        // he belongs to it himself
        uint[] members =
            Util.GetArticle_Uint(bond.type == Partners ? $"{heroId},{bond.relationIds}" : type == OfStone ? $"{bond.relationIds},{heroId}" : bond.relationIds);
        for (var i = 0; i < Grid_plus.Transform.ChildCount; i++) Grid_plus.Transform.Child(i).Object.Active = i < members.Length - 1;
        for (var i = 0; i < icons.Count; i++)
        {
            icons[i].Clear();
            Grid.Transform.Child(i).Object.Active = i < members.Length;
            if (i < members.Length) ShowMember(icons[i], bond.type, members[i], isLast: i == members.Length - 1);
        }
        Grid.Reposition();
        Grid_plus.Reposition();
    }

    static void ShowMember(InstanceIconItem slot, int kind, uint id, bool isLast)
    {
        if (kind is not (Partners or Equipment or Things))
        {
            EDebug.Log($"heroWithEage配置中没有类型为{kind}的缘分.....");
            return;
        }
        slot.UpdateIconType(kind == Partners || kind == Things && isLast ? IconType.Icon_hero : kind == Equipment ? IconType.Icon_equip : IconType.Icon_goods);
        slot.SetIconType(() =>
        {
            if (slot.HeroIcon is { } hero)
            {
                hero.InitializeLocal(id);
                hero.SetTipsFace(true);
            }
            else if (slot.EquipIcon is { } piece)
            {
                piece.Initialize(id);
                piece.SetTipsFace(true);
            }
            else if (slot.GoodsIcon is { } goods)
            {
                goods.Initialize(id);
                goods.SetTipsFace(true);
            }
        });
    }
}
