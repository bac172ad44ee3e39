namespace Bannerhall.Game;

/// <summary>The icon of a skill.</summary>
[Template("UI/Share/UI_Icon_skill")]
public sealed partial class UI_Icon_skill : UI_Icon
{
    [At("Sprite_icon")]    Sprite picture;
    [At("Sprite_quitly")]  Sprite frame;
    [At("Sprite_juexing")] SceneObject awakened;
    [At("Label_level")]    Label level;

    public override void Initialize(uint skillId)
    {
        UID = skillId;
        if (CfgMgr.Instance.GetSkillCfg((int)skillId) is not { } row)
        {
            EDebug.Log($"在skill表中找不到ID：{skillId}的技能");
            return;
        }
        picture.SpriteName = row.icon;
        frame.SpriteName = GetIconQuatily(row.type);
        awakened.Active = row.new_skill > 0;
    }

    /// <summary>The frame for a kind of skill.</summary>
    public override string GetIconQuatily(int skillType) => Roster.GetSkillIconWaikuang(skillType);

    public void SetColor(Color color) => Tint(color, picture, frame);
    public void SetShowSkillLv(int lv) => level.Text = lv == 0 ? "" : $"Lv{lv}";
    public void SetTipsFace(bool isOn) => SetTips(isOn, TIPS_TYPE.TP_Skill, picture);
}
