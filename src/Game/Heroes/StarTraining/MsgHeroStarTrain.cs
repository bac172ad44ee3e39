namespace Bannerhall.Game;

/// <summary>Tells of the stars, lights their levels and feeds their artifices.</summary>
public sealed class MsgHeroStarTrain : Handler<MsgHeroStarTrain>
{
    public static readonly GameEvent Told = new("EV_HEROSTAR_INFO");
    public static readonly GameEvent Lit = new("EV_HEROSTAR_ACTIVE");
    public static readonly GameEvent<bool, bool> Fed = new("EV_HEROSTAR_ARTIFICE");

    static HeroStarTrainData Stars => ZORUR.GameDataMgr.heroStarTrainData;

    public void Init()
    {
        On<Response10451>(ResHeroStarInfo);
        On<Response10453>(ResActiveHeroStar);
        On<Response10455>(ResArtifice);
        On<Response10457>(ResArtificeUpgrade);
    }

    public bool ReqHeroStarInfo() => Sent(new Request10451());

    public void ReqActiveHeroStar(uint id) => Send(new Request10453 { type = id });

    /// <param name="isUpgrade">The chips go to the last node of a step.</param>
    public void ReqArtifice(uint id, List<Items> chips, bool isUpgrade)
    {
        ItemRecord[] list = [.. chips.Select(static chip => new ItemRecord { itemID = chip.id, itemNum = chip.num })];
        if (isUpgrade) Send(new Request10457 { itemList = list, type = id });
        else Send(new Request10455 { itemList = list, type = id });
    }

    static void ResHeroStarInfo(ServerMessage message)
    {
        if (message.Body<Response10451>() is not { } answer) return;
        Stars.Assin(answer.heroStarTrainList);
        Told.Raise();
    }

    static void ResActiveHeroStar(ServerMessage message)
    {
        if (message.Body<Response10453>() is not { } answer || message.self is not Request10453 ask || Stars.GetHeroStarTrainUnit(ask.type) is not { } star)
            return;
        star.Assin(answer.starLv, answer.artificeStep, answer.artificeLv);
        Lit.Raise();
        MsgHero.ReportSkill("将星", star.cfg.name, star.id, "无", star.heroStarLv);
    }

    static void ResArtifice(ServerMessage message)
    {
        if (message.Body<Response10455>() is not { } answer || message.self is not Request10455 ask || Stars.GetHeroStarTrainUnit(ask.type) is not { } star)
            return;
        var before = star.artificeLv;
        star.Assin(answer.starLv, answer.artificeStep, answer.artificeLv);
        star.Assin(answer.chipNum);
        Fed.Raise(false, before < star.artificeLv);
    }

    static void ResArtificeUpgrade(ServerMessage message)
    {
        if (message.Body<Response10457>() is not { } answer || message.self is not Request10457 ask || Stars.GetHeroStarTrainUnit(ask.type) is not { } star)
            return;
        var isAdvanced = star.IsArtificeFinish() || star.artificeStep < answer.artificeStep;
        star.Assin(answer.starLv, answer.artificeStep, answer.artificeLv);
        star.Assin(answer.chipNum);
        Fed.Raise(true, isAdvanced);
    }
}
