namespace Bannerhall.Game;

/// <summary>All about one skill, and what it awakens to.</summary>
[Screen(PanelID.SkillInfoFace, "SkillInfoFace", Field = "skillInfoMdt")]
public sealed partial class SkillInofFaceMdt : MediatorBase<SkillInfoUIPanel>
{
    const int RageText = 873, PassiveText = 875;

    InstanceIconItem icon = null!;

    public override void OnInit()
    {
        icon = new InstanceIconItem(view.Icon_inicon, IconType.Icon_skill);
        view.Button_close_go.OnTap(Screens.CloseSkillInfoFace);
    }

    public override void OnOpen()
    {
        var awakened = Roster.CurLook_Juexing_SkillData;
        if ((awakened is { state: 1 } ? awakened : Roster.CurLookSkillData) is not { cfg: { } row } skill) return;
        var isToAwaken = awakened is { state: 0 };
        (view.juexing_go.Active, view.no_juexing_go.Active) = (isToAwaken, !isToAwaken);
        if (isToAwaken)
        {
            view.Label_no_juexing_des_txt.Text = skill.SkillDescribe(skill.level);
            view.Label_juexing_des_txt.Text = awakened!.SkillDescribe(skill.level);
            view.juexing_star_txt.Text = Text(Texts.Awakens, JSUtil.GetRedTxt(awakened.cfg?.openTermDes ?? ""));
        }
        icon.SetIconType(skill.id);
        view.Label_name_txt.Text = row.name;
        view.Label_level_txt.Text = $"Lv{skill.level}";
        view.Label_des_txt.Text = skill.SkillDescribe(skill.level);
        view.Label_type_txt.Text = row.type switch
        {
            0 => Text(RageText),
            1 or 5 => Text(PassiveText),
            4 => Text(Texts.LeaderSkill),
            _ => view.Label_type_txt.Text
        };
    }
}

[Template("UI/Heroes/SkillInfoFace")]
public partial class SkillInfoUIPanel : PanelBase;
