namespace Bannerhall.Game;

/// <summary>A hero or a robot of the trial grounds with what is left of his health and rage. The fallen are grey.</summary>
[Template("UI/Trials/ProvingGroundsReadyFace", "MonsterItem1_go")]
public sealed partial class TrialUnitItem : ItemBase
{
    [At("icon_inicon")] Widget place;
    [At("hpbg_sp/hp_sp")] Sprite health;
    [At("mpbg_sp/mp_sp")] Sprite rage;
    [At("lost_sp")]   SceneObject lost;
    [At("select_sp")] SceneObject select;
    InstanceIconItem icon = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(place.Object);
    }

    public bool IsShown { get => mTransform!.Object.Active; set => mTransform!.Object.Active = value; }

    /// <summary>1 for the captain, 0 for nobody's place.</summary>
    public void Mark(int place)
    {
        select.Active = place > 0;
        if (select.GetBelow<Label>() is { } number) number.Text = place == 1 ? "队长" : $"{place}";
    }

    public void Show(TrialRobot robot, ProvingGroundsMonsterInfo left)
    {
        icon.UpdateIconType(IconType.Icon_npc);
        icon.SetIconType((uint)robot.Id, _ =>
        {
            var npc = icon.NpcIcon!;
            npc.SetQuatily(Math.Max(1, robot.Evolve));      // without evolution there is no frame
            npc.SetJinhuaLv(robot.Evolve);
            npc.SetActiveStars(robot.Star);
            npc.SetGrade(robot.Grade);
            npc.SetHui(left.state != 0);
        });
        ShowLeft(left.state == 0, left.hpPer, left.angerPer);
        Mark(0);
    }

    public void Show(ProvingGroundsHeroRealInfo hero)
    {
        icon.UpdateIconType(IconType.Icon_hero);
        icon.SetIconType(() =>
        {
            if (hero.heroUnit is not { } unit) return;
            icon.HeroIcon!.Initialize(unit);
            icon.HeroIcon.SetJinhuaLv((int)unit.quatily);
            icon.HeroIcon.SetActiveStars((int)unit.starLevel);
            icon.HeroIcon.SetGrade(unit.config.quatilyforshow);
            icon.HeroIcon.SetHui(!hero.IsStanding);
        });
        ShowLeft(hero.IsStanding, hero.hpPre, hero.angerPre);
    }

    /// <summary>A restored bar jumps up. Nobody lifts the fallen.</summary>
    public void Refill(bool isHealth)
    {
        var bar = isHealth ? health : rage;
        if (lost.Active || bar.FillAmount >= 1) return;
        bar.FillAmount = 1;
        JSUtil.MoveScale(bar.Transform.Parent!.Object, new Vector3(1.3f), Vector3.One, 0.5f, 0);
    }

    void ShowLeft(bool isStanding, uint hp, uint mp)
    {
        lost.Active = !isStanding;
        (health.FillAmount, rage.FillAmount) = isStanding ? (hp / 100f, mp / 100f) : (0, 0);
    }
}
