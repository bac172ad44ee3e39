using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>Base of the windows that praise a step of growth: the hero, his values before and after, and a burst of light.</summary>
public abstract class GrowthWindow<T> : MediatorBase<T> where T : GrowthPanel, new()
{
    static UIModelDisplayMgr Stage => UIModelDisplayMgr.Instance;

    protected HeroUnit hero = null!;

    public override void OnOpen()
    {
        if (Roster.GetHeroUnit(Roster.CurSeleteHeroId) is not { } shown) return;
        hero = shown;
        view.FBXDisplay_fbx.Bind(MDT_Heros);
        Stage.AttachObject(MDT_Heros, (int)hero.id, ShowModel, isHero: true);
        foreach (var tween in view.mTransform!.Object.GetAllBelow<Tween>(includeInactive: true)) tween.Restart();
        UpdatePanel();
        view.Sprite_font_sp.SizeToPicture();
        After(0.3f, () => view.Effect_go.Burst());
    }

    public override void OnClose()
    {
        if (hero != null && Stage.IsThere(MDT_Heros, (int)hero.id)) Stage.PlayAniamtion(MDT_Heros, (int)hero.id, AniType.showidle);
        view.FBXDisplay_fbx.UnBind();
    }

    protected abstract void UpdatePanel();

    /// <summary>Writes the four attributes, a line each. Of what has stayed as it was there is nothing to tell but the value.</summary>
    protected void ShowValues(IReadOnlyList<string> names, IReadOnlyList<string> before, IReadOnlyList<string> after, IReadOnlyList<string> gains)
    {
        for (var i = 0; i < view.Obj_att_key_list.Count; i++)
        {
            (view.Obj_att_key_list[i].Text, view.Obj_att_beforValue_list[i].Text) = (names[i], before[i]);
            (view.Obj_att_arrow_list[i].Text, view.Obj_att_backValue_list[i].Text, view.Obj_att_add_value_list[i].Text) =
                before[i] == after[i] ? ("", "", "") : ("→", after[i], gains[i]);
        }
    }

    /// <summary>Lets the new values count up from the old ones.</summary>
    protected void CountUp(int[] from, int[] to)
    {
        const int Steps = 16;
        const float Seconds = 0.6f;
        for (var step = 0; step <= Steps; step++)
        {
            var share = step / (float)Steps;
            After(Seconds * share, () =>
            {
                for (var i = 0; i < to.Length; i++)
                    if (from[i] != to[i]) view.Obj_att_backValue_list[i].Text = $"{(int)MathF.Round(from[i] + (to[i] - from[i]) * share)}";
            });
        }
    }

    /// <summary>Light falls on the icon of the hero as he is now. Who still taps the button below doesn't close the window unread.</summary>
    protected void Introduce(SceneObject icon)
    {
        After(0.5f, () => icon.Find("Effect_head_go")!.Burst());
        view.SpriteBG_sp.SetTouchable(true);
        After(1.5f, () => view.SpriteBG_sp.SetTouchable(false));
    }

    void ShowModel()
    {
        if (!isOpen && !isOpening) return;
        Stage.Place(hero);
        Stage.PlayAniamtion(MDT_Heros, (int)hero.id, AniType.Take001);
        Roster.PlayTake001Effect((int)hero.id, view.FBXDisplay_fbx.Object, 9);
    }
}

/// <summary>What all those windows have.</summary>
[Template("UI/Heroes/HeroJinhuaFace")]
public partial class GrowthPanel : PanelBase
{
    [At] public Sprite SpriteBG_sp, Sprite_font_sp;
    [At] public SceneObject Effect_go;
    [At] public UIFBXDisplaySprite FBXDisplay_fbx;
    [At] public List<Label> Obj_att_key_list, Obj_att_beforValue_list, Obj_att_arrow_list, Obj_att_backValue_list, Obj_att_add_value_list;
}
