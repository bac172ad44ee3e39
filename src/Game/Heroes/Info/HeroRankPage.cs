using static Bannerhall.Game.HeroJinhuaWindow.JinHuaWindowType;

namespace Bannerhall.Game;

/// <summary>Army ranks: ten steps in each, then the promotion to the next.</summary>
[Template("UI/Heroes/HeroInfoFace", "Sprite_junzhi_go")]
public sealed partial class HeroRankPage : HeroPage
{
    const int Merit = 4000025;

    List<MaterialSlot> materials = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        materials = MaterialSlot.Of(Obj_junzhi_mat_go);
        Button_junzhi_shengji_go.OnEachTap(Raise);
        Button_junzhi_jinsheng_go.OnTap(Raise);
    }

    void Raise()
    {
        if (Missing() is var (item, needed)) ShowSources(item, needed);
        else screen.Grow(MsgHero.RankRaised, MsgHero.Instance.ReqHeroJunzhShengji, null, StepDone);
    }

    /// <summary>What the next step takes and the player hasn't enough of.</summary>
    (int Item, int Needed)? Missing()
    {
        if (Row(Hero.armyOfficial) is not { } row) return null;
        var souls = Hero.armyLevel < Roster.HERO_MAX_ARMY_LEVEL ? row.lvUpNeedSoul : row.higherNeedSoul;
        if (Player.HeroSoul < souls) return ((int)ItemData.HEROSOUL, souls);
        return Hero.armyLevel >= Roster.HERO_MAX_ARMY_LEVEL && Held(Merit) < row.higherNeedTorVanling ? (Merit, row.higherNeedTorVanling) : null;
    }

    public override void Refresh()
    {
        if (Row(Hero.armyOfficial) is not { } row) return;
        var (isHighest, isLastStep) = (Hero.armyOfficial >= Roster.HERO_MAX_ARMY_OFFICIAL, Hero.armyLevel >= Roster.HERO_MAX_ARMY_LEVEL);
        Label_junjie_cur.Text = isHighest ? row.rankName : TitleOf(row, Hero.armyLevel);
        Label_junjie_next.Text = isHighest ? "MAX" : isLastStep ? Row(Hero.armyOfficial + 1)?.rankName ?? "" : TitleOf(row, Hero.armyLevel + 1);
        Label_jzValueL_txt.Text = Lines(Hero.attack, Hero.hp, Hero.phy_def, Hero.mag_def, $"+{GetJunzhibonusOrReduce(true)}%",
            $"+{GetJunzhibonusOrReduce(false)}%");
        var (bonus, reduce) = isLastStep ? (row.higherAddDamage_bonus, row.higherAddDamage_reduce) : (0, 0);
        var after = isLastStep ? Grown(row.higherAddAtt, row.higherAddHp, row.higherAddPhy_def, row.higherAddMag_def)
            : Grown(row.lvUpAddAtt, row.lvUpAddHp, row.lvUpAddPhy_def, row.lvUpAddMag_def);
        Label_jzValueR_txt.Text = isHighest ? Lines(Max, Max, Max, Max, Max, Max)
            : Lines([.. after, After(isBonus: true, bonus), After(isBonus: false, reduce)]);
        rankArrows_txt.Text = Lines("→", "→", "→", "→", isHighest || bonus > 0 ? "→" : " ", isHighest || reduce > 0 ? "→" : " ");

        var most = isHighest ? "MAX" : null;
        materials[0].Show((int)ItemData.HEROSOUL, Player.HeroSoul, isLastStep ? row.higherNeedSoul : row.lvUpNeedSoul, most);
        materials[1].Show(Merit, Held(Merit), row.higherNeedTorVanling, most);      // only the promotion takes it, but it has to be gathered before
        var canPay = Missing() == null;
        JSUtil.SetButtonState(Button_junzhi_shengji_go, !isLastStep && !isHighest && canPay, isActiveCollider: !isLastStep && !isHighest);
        JSUtil.SetButtonState(Button_junzhi_jinsheng_go, isLastStep && !isHighest && canPay, isActiveCollider: isLastStep && !isHighest);
    }

    /// <summary>The sum after the next step, as the column before it shows the present one. What stays as it is stands in grey.</summary>
    string After(bool isBonus, int step)
    {
        var sum = $"+{GetJunzhibonusOrReduce(isBonus) + step}%";
        return step > 0 ? sum : JSUtil.GetGrayTxt(sum);
    }

    /// <summary>What the promotions so far have brought, in percent.</summary>
    public int GetJunzhibonusOrReduce(bool isBonus) =>
        Enumerable.Range(1, (int)Hero.armyOfficial - 1)
            .Sum(rank => Row((uint)rank) is { } row ? isBonus ? row.higherAddDamage_bonus : row.higherAddDamage_reduce : 0);

    internal static string TitleOf(JSCArmyOfficialCfg row, uint level) => level == 0 ? row.rankName : $"{row.rankName}+{level}";

    JSCArmyOfficialCfg? Row(uint rank) => CfgMgr.Instance.GetArmyOfficialCfg((int)rank + Hero.Intelligence * 100);

    /// <summary>Only the last step of a rank is celebrated.</summary>
    void StepDone()
    {
        if (Hero.armyLevel == Roster.HERO_MAX_ARMY_LEVEL) screen.Celebrate(2, static () => Screens.OpenHeroJinhuaFace(junzhi));
        else screen.UnLockScreen();
    }
}
