namespace Bannerhall.Game;

/// <summary>The portrait of a monster, or of another unit that is no hero.</summary>
[Template("UI/Share/UI_Icon_npc")]
public sealed partial class UI_Icon_npc : UI_Icon
{
    [At("Sprite_icon")]                  Sprite portrait;
    [At("Level_txt")]                    Label level;
    [At("Sprite_quitly")]                Sprite frame;
    [At("Sprite_grade")]                 Sprite grade;
    [At("Sprite_grade/Sprite_grade_SS")] Sprite secondGrade;
    [At("Grid_stars")]                   Grid stars;
    [At("Grid_jinhua")]                  Grid evolution;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        level.Object.Active = stars.Object.Active = evolution.Object.Active = grade.Object.Active = secondGrade.Object.Active = false;
    }

    public override void Initialize(uint monsterId)
    {
        UID = monsterId;
        if (CfgMgr.Instance.GetMonstersCfg((int)monsterId) is { } row) portrait.SpriteName = row.largeIcon;
        else EDebug.Log($"找不到ID:{monsterId}的NPC，在Moster表.");
    }

    public void SetIconDepth(int depth) => portrait.Depth = depth;
    public void SetQuatily(int evolveLevel) => frame.SpriteName = Roster.GetIconQuatily(evolveLevel);
    public void HidQuatily(bool isHidden) => frame.Object.Active = !isHidden;
    public void SetGrade(int quality) => Roster.SetGrade(grade, secondGrade, quality);
    public void SetJinhuaLv(int evolveLevel) => UnitMarks.ShowEvolution(evolution, evolveLevel);
    public void SetActiveStars(int count) => UnitMarks.Show(stars, count);

    public void SetActiveLevel(string text)
    {
        level.Object.Active = true;
        level.Text = text;
    }

    public void SetTipsFace(bool isOn) => SetTips(isOn, TIPS_TYPE.TP_Monster, portrait);

    public override void OnDestroy()
    {
        base.OnDestroy();
        CloseTips();
    }
}
