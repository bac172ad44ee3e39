namespace Bannerhall.Game;

/// <summary>Tells about an icon for as long as a finger rests on it. The icon writes into the bag's mirror what it stands for.</summary>
[Screen(PanelID.PropTipsFace)]
public sealed partial class PropTipsFaceMdt : MediatorBase<PropTipsFaceView>
{
    const int WithAwakened = 1663;
    const int Margin = 146;      // of the background, above and below the text
    const int Above = 60, Floor = -530;      // where the plate begins over the finger, and where the screen ends
    static readonly Vector2 lowest = new(-900, -500), highest = new(450, 250);

    public override void OnInit() { }

    public override void OnOpen()
    {
        While(open: UIMgr.CLOSE_PANEL, closed =>
        {
            // Running news and the like pass over it.
            if (closed.layerID <= uiData.layerID) Screens.ClosePropTipsFace();
        });
        if (TextsOf(Bag.curtipsType, Bag.curTipsID) is var (name, info))
            (view.Label_Name_txt.Text, view.Label_Info_txt.Text) = (name, info);
        view.Sprite_TipsBG_sp.Height = view.Label_Info_txt.Height + Margin;
        Place(Bag.curtipsPos);
    }

    void Place(Vector3 at)
    {
        var anchor = view.Position_go.Transform;
        anchor.Position = at;
        var place = Vector2.Clamp(new Vector2(anchor.LocalPosition.X, anchor.LocalPosition.Y), lowest, highest);
        anchor.LocalPosition = new Vector3(place, 0);
        // A long text for an icon far below grows upwards.
        var plate = view.Position.Transform;
        plate.LocalPosition = plate.LocalPosition with { Y = MathF.Max(Above, Floor + view.Sprite_TipsBG_sp.Height - place.Y) };
    }

    /// <returns>Null for what has no texts: the last ones stay.</returns>
    static (string Name, string Info)? TextsOf(TIPS_TYPE type, int id)
    {
        var tables = CfgMgr.Instance;
        return type switch
        {
            TIPS_TYPE.TP_Monster => tables.GetMonstersCfg(id) is { } row ? (row.name, row.resume) : null,
            TIPS_TYPE.TP_Prop => tables.GetItemCfg(id) is { } row ? (row.name, row.descrip) : null,
            TIPS_TYPE.TP_Skill => SkillTexts((uint)id),
            TIPS_TYPE.TP_Hero => tables.GetHerosCfg(id) is { } row ? (row.name, row.tipresume) : null,
            TIPS_TYPE.TP_HallofFame => tables.GetHallofFameItemsCfg(id) is { } row ? (row.name, row.description) : null,
            TIPS_TYPE.TP_Pet => tables.GetPetsCfg(id) is { } row ? (row.name, row.tipresume) : null,
            _ => null,
        };
    }

    /// <summary>A skill of the hero that the hero screens show, with what it becomes by awakening.</summary>
    static (string, string)? SkillTexts(uint id)
    {
        if (Roster.GetHeroUnit(Roster.CurSeleteHeroId)?.GetSkillInfo(id) is not { cfg: { } row } skill) return null;
        var text = skill.SkillDescribe();
        if (row.new_skill > 0 && Roster.GetHeroUnit(Roster.CurSeleteHeroId)!.GetSkillInfo((uint)row.new_skill) is { } next)
            text = Text(WithAwakened, text, Text(Texts.Awakens, next.cfg?.openTermDes), next.SkillDescribe(skill.level));
        return (row.name, text);
    }
}

[Template("UI/Items/PropTipsFace")]
public partial class PropTipsUIPanel : PanelBase;

public sealed class PropTipsFaceView : PropTipsUIPanel;
