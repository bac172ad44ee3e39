namespace Bannerhall.Game;

/// <summary>A stack of chips, and how many of it are still to be had.</summary>
public sealed class HSTProp(uint id, uint held)
{
    public readonly uint id = id;
    public uint num { get; private set; } = held;
    public uint cacheNum { get; } = held;
    public uint costNum => cacheNum - num;

    public void UsingProp(uint count) => num -= count;
    public void Reste() => num = cacheNum;
}

[Template("UI/Growth/HeroStarArtificeFace")]
public partial class HeroStarArtificeUIPanel : PanelBase;

/// <summary>Chips that can be fed; a tap picks one.</summary>
[Template("UI/Growth/HeroStarArtificeFace", "Button_propItem_go")]
public sealed partial class HSTPropItem : ItemBase
{
    public static readonly GameEvent<uint> ADD_PROP = new("ADD_PROP");
    const string Fights = "jiaobiao_sz";

    InstanceIconItem slot = null!;
    HSTProp? data;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        slot = new InstanceIconItem(viewGO, IconType.Icon_goods);
        viewGO.OnEachTap(() =>
        {
            if (data is { num: > 0 } stack) ADD_PROP.Raise(stack.id);
        });
    }

    public void UpdateView(HSTProp stack, bool isSelected)
    {
        data = stack;
        var hero = (uint)(CfgMgr.Instance.GetItemCfg((int)stack.id)?.hero_id ?? 0);
        state_sp.SpriteName = Fights;
        state_sp.Object.Active = Roster.CheckHeroInFightOrResceu(hero, SlotState.InFightAndResceu);
        slot.SetIconType(stack.id, (UI_Icon _) =>
        {
            if (slot.GoodsIcon is not { } icon || data is not { } shown) return;
            icon.SetGoodNum(isSelected ? JSUtil.GetGreenTxt($"{shown.num}") : $"{shown.num}");
            icon.SetColor(shown.num > 0);
        });
    }

    public override void OnDestroy()
    {
        slot.Clear();
        base.OnDestroy();
    }
}

/// <summary>A node: lit, being fed, or dark.</summary>
[Template("UI/Growth/HeroStarArtificeFace", "Texture_bg_tex/Obj_artificeItem_go")]
public sealed partial class HSTArtificeItem : ItemBase
{
    const string Selected = "5xingqiu02", Dark = "5xingqiu03";
    const int AnAttribute = 1, OfAllHeroes = 2, OfTheStar = 3;
    const int AttributeText = 4844, HeroesText = 4845, StarText = 4846, Lower = 65;

    [At] SceneObject Effect;

    /// <summary>The node that is being fed.</summary>
    public bool isSelete { get; private set; }

    public void UpdateView(HSTArtificeUnit node, bool isLit, bool isSelected)
    {
        var row = node.cfg;
        isSelete = isSelected;
        mTransform!.LocalPosition = new Vector3(row.uiPos_x, row.uiPos_y - Lower, 0);
        Effect.Active = isSelected;
        Sprite_artifice.SpriteName = isLit ? row.uiIcon : isSelected ? Selected : Dark;
        var percent = JSUtil.GetPercentValue(row.attValue, 100, 2);
        Label_des.Text = row.attType switch
        {
            AnAttribute => Text(AttributeText, JSUtil.GetAttributeName(row.attKey), row.attValue),
            OfAllHeroes => Text(HeroesText, percent),
            OfTheStar => Text(StarText, percent),
            _ => Label_des.Text,
        };
    }
}

/// <summary>Joins two nodes.</summary>
[Template("UI/Growth/HeroStarArtificeFace", "Texture_bg_tex/Obj_lineItem_go")]
public sealed partial class HSTLineItem : ItemBase
{
    public const string Dark = "line-1";

    public void UpdateView(HSTArtificeItem from, HSTArtificeItem to, string sprite)
    {
        Vector3 start = from.mTransform!.LocalPosition, way = to.mTransform!.LocalPosition - start;
        Sprite_line.SpriteName = sprite;
        Sprite_line.Height = (int)way.Length();
        mTransform!.LocalPosition = start;
        mTransform.LocalEuler = new Vector3(0, 0, -MathF.Atan2(way.X, way.Y) * Maths.RadToDeg);
    }
}
