namespace Bannerhall.Game;

// The skills of the special unit in the hall of fame: three at most, each once.
partial class CombatFaceMdt
{
    readonly bool[] isGadSkill = [true, true, true];

    (Sprite Button, Sprite Mark, Label Name)[] GadSkills =>
    [
        (view.gadskill1_sp, view.mrt1_sp, view.gadskill1_txt), (view.gadskill2_sp, view.mrt2_sp, view.gadskill2_txt),
        (view.gadskill3_sp, view.mrt3_sp, view.gadskill3_txt),
    ];

    void ShowGadSkills()
    {
        Array.Fill(isGadSkill, true);
        view.gadskills_go.Active = true;
        var items = Player.fictitiousHeroData;
        for (var i = 0; i < GadSkills.Length; i++)
        {
            var (button, mark, name) = GadSkills[i];
            JSUtil.SetNotHui(button);
            button.Object.Active = i < items.Count;
            if (i >= items.Count || items[i].hfItemCfg is not { } row) continue;
            (mark.SpriteName, button.SpriteName, name.Text) = (row.type, row.icon, row.nameInlevel);
            var place = i;
            button.OnTap(() => UseGadSkill(place, row.skill_id_hero));
        }
    }

    void UseGadSkill(int place, int skill)
    {
        if (!isGadSkill[place]) return;
        isGadSkill[place] = false;
        var (button, mark, _) = GadSkills[place];
        JSUtil.SetClickHui(button);
        JSUtil.SetClickHui(mark);
        HeroMgr.GADSKILL.Raise(skill);
    }
}
