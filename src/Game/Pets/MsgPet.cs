namespace Bannerhall.Game;

/// <summary>Pets come, grow, follow heroes and hatch. Only this changes the roster.</summary>
public sealed class MsgPet : Handler<MsgPet>
{
    public static readonly GameEvent<string> Told = new(PanelEventID.EV_PET_INFO);
    public static readonly GameEvent<ResRewardBoxData> BoxOpened = new(PanelEventID.EV_PET_REWARD_BOX);
    public static readonly GameEvent Composed = new(PanelEventID.EV_PET_COMPOSE);
    public static readonly GameEvent<Response15609, Request15609> Hatched = new(PanelEventID.EV_PET_GAIN);
    public static readonly GameEvent LevelRaised = new(PanelEventID.EV_PET_UP_LEVEL);
    public static readonly GameEvent<Message?> NestOpened = new(PanelEventID.EV_PET_OPEN_GAIN_TYPE);
    public static readonly GameEvent Reborn = new(PanelEventID.EV_PET_BEREBORN);
    public static readonly GameEvent Resolved = new(PanelEventID.EV_PET_RESOLVE);
    public static readonly GameEvent StarRaised = new(PanelEventID.EV_PET_UP_STAR);
    public static readonly GameEvent<Response15619> Trained = new(PanelEventID.EV_PET_UP_TRAIN);
    public static readonly GameEvent TrainingBroken = new(PanelEventID.EV_PET_BREACH);
    public static readonly GameEvent Unloaded = new(PanelEventID.EV_PET_UNLOAD);
    public static readonly GameEvent Worn = new(PanelEventID.EV_PET_WEAR);

    const uint ForCopper = 1, ForGold = 2;

    static PetsData Pets => ZORUR.GameDataMgr.petsData;
    static RecoveryData Recovery => ZORUR.GameDataMgr.recoveryData;

    public void Init()
    {
        On<Response15601>(ResWear);
        On<Push15602>(PushPetInfo);
        On<Response15603>(ResUnload);
        On<Push15604>(PushPetAtt);
        On<Response15605>(ResPetResolve);
        On<Push15606>(PushGainInfo);
        On<Response15607>(ResPetBeReborn);
        On<Response15609>(ResGain);
        On<Response15611>(ResPetGainBox);
        On<Response15613>(ResComposePet);
        On<Response15615>(ResUpLevel);
        On<Response15617>(ResUpStar);
        On<Response15619>(ResUpTrain);
        On<Response15621>(ResTrainBreach);
        On<Response15623>(ResOpenGianType);
    }

    public void ReqWear(string id, uint heroId) => Send(new Request15601 { petID = id, heroID = heroId });
    public void ReqUnload(string id) => Send(new Request15603 { petID = id });
    public void ReqPetResolve(IEnumerable<string> idArr) => Send(new Request15605 { petIDs = [.. idArr.Where(static id => !string.IsNullOrEmpty(id))] });
    public void ReqPetBeReborn(string id) => Send(new Request15607 { petID = id });

    /// <param name="type">What it costs: 1 copper, 2 gold, 0 something else.</param>
    public void ReqGain(uint id, uint type) => Pay(new Request15609 { gainType = id, costType = type });

    /// <inheritdoc cref="ReqGain(uint, uint)"/>
    public static uint CostType(JSCPetGainCfg nest) => (uint)nest.cost_item switch { ItemData.GOLD => ForGold, ItemData.COPPERID => ForCopper, _ => 0 };

    public void ReqPetGainBox(uint id) => Send(new Request15611 { progressID = id });
    public void ReqComposePet(uint itemId) => Pay(new Request15613 { petItemID = itemId });
    public void ReqUpLevel(string id, uint lv, uint itemId) => Send(new Request15615 { petID = id, upLvTimes = lv, itemId = itemId });

    /// <param name="idList">The pets that are given for the star.</param>
    public void ReqUpStar(string id, string[] idList, uint itemId) => Pay(new Request15617 { petID = id, usePetIDs = idList, itemId = itemId });
    public void ReqUpTrain(string id, uint itemId, uint lv) => Send(new Request15619 { petID = id, itemId = itemId, trainLv = lv });
    public void ReqTrainBreach(string id, uint itemId) => Pay(new Request15621 { petID = id, itemId = itemId });
    public void ReqOpenGainType(uint id) => Pay(new Request15623 { gainType = id });

    // What becomes of the pets comes as news of them.
    static void ResWear(ServerMessage message) => RaiseIfDone(message, Worn);
    static void ResUnload(ServerMessage message) => RaiseIfDone(message, Unloaded);
    static void ResComposePet(ServerMessage message) => RaiseIfDone(message, Composed);

    static void PushPetInfo(ServerMessage message)
    {
        if (message.Body<Push15602>() is not { } push) return;
        var known = Pets.GetPetUnit(push.petID);
        var pet = known ?? new PetUnit(push.petID, push.petItemID);
        pet.Assin(push);
        if (known == null) Pets.AddPet(pet);
        Told.Raise(pet.UiId);
    }

    static void PushPetAtt(ServerMessage message)
    {
        if (message.Body<Push15604>() is not { } push || Pets.GetPetUnit(push.petID) is not { } pet) return;
        pet.Assin(push.att);
        Told.Raise(pet.UiId);
    }

    static void PushGainInfo(ServerMessage message)
    {
        if (message.Body<Push15606>() is not { } push) return;
        foreach (var type in push.openTypes ?? []) Pets.AssinGainType(type, true);
        Count(push.gain);
    }

    static void ResPetResolve(ServerMessage message)
    {
        if (IsRefused(message)) return;
        uint worth = 0;
        foreach (var id in ((Request15605)message.self!).petIDs)
        {
            worth += (uint)(Pets.GetPetUnit(id)?.cfg.pet_resolve ?? 0);
            Pets.RemovePet(id);
        }
        Recovery.RewardList = [new PropUnit { id = PetsData.PET_RESOLVE_ITEM_ID, num = worth }];
        Resolved.Raise();
    }

    static void ResPetBeReborn(ServerMessage message)
    {
        if (IsRefused(message)) return;
        Recovery.RewardList = [.. (message.Body<Response15607>()?.items ?? []).Select(static item => new PropUnit { id = item.itemID, num = item.num })];
        Reborn.Raise();
    }

    static void ResGain(ServerMessage message)
    {
        if (message.Body<Response15609>() is not { } answer) return;
        var asked = (Request15609)message.self!;
        // Every nest but the first closes after one egg.
        if (asked.gainType != Pets.DefaultOpenGainType) Pets.AssinGainType(asked.gainType, false);
        if (answer.newGainType != 0) Pets.AssinGainType(answer.newGainType, true);
        Count(answer.gain);
        Prizes.ShowUnheard(Hatched, (answer.items ?? []).Select(static item => (item.itemID, item.itemNum)));
        Hatched.Raise(answer, asked);
    }

    static void ResPetGainBox(ServerMessage message)
    {
        if (message.Body<Response15611>() is not { } answer) return;
        BoxOpened.Raise(new ResRewardBoxData { itemList = [.. (answer.items ?? []).Select(static item => new Items(item.itemID, item.itemNum))] });
    }

    static void ResOpenGianType(ServerMessage message)
    {
        if (message.code != 0) return;
        Pets.AssinGainType((uint)Pets.GoodOpenGainType, true);
        NestOpened.Raise(message.self);
    }

    static void ResUpLevel(ServerMessage message)
    {
        if (message.Body<Response15615>() is not { } answer) return;
        var asked = (Request15615)message.self!;
        Grown(LevelRaised, asked.petID, pet => pet.Assin(answer));
        Report("宠物升级", asked.petID, asked.itemId, answer.curLv, asked.upLvTimes);
    }

    static void ResUpStar(ServerMessage message)
    {
        if (message.Body<Response15617>() is not { } answer) return;
        var asked = (Request15617)message.self!;
        foreach (var id in asked.usePetIDs ?? []) Pets.RemovePet(id);
        Grown(StarRaised, asked.petID, pet => pet.Assin(answer));
        Report("宠物升星", asked.petID, asked.itemId, answer.curStarLv, 1);
    }

    static void ResUpTrain(ServerMessage message)
    {
        if (message.Body<Response15619>() is not { } answer) return;
        var asked = (Request15619)message.self!;
        Trained.Raise(answer);
        Report("宠物洗髓", asked.petID, asked.itemId, asked.trainLv, 0);
    }

    static void ResTrainBreach(ServerMessage message)
    {
        if (message.Body<Response15621>() is not { } answer) return;
        var asked = (Request15621)message.self!;
        Grown(TrainingBroken, asked.petID, pet => pet.Assin(answer));
        Report("宠物突破", asked.petID, asked.itemId, answer.curTrainLv, 1);
    }

    static void Grown(GameEvent told, string id, Action<PetUnit> change)
    {
        if (Pets.GetPetUnit(id) is { } pet) change(pet);
        told.Raise();
        Told.Raise(id);
    }

    static void Count(HatchedRecord[]? hatched)
    {
        foreach (var nest in hatched ?? []) Pets.AssinGainCount(nest.gainType, nest.gainTimes);
        foreach (var row in Pets.GetPetGainBoxCfgList())
            ZORUR.GameDataMgr.boxRewardData.RefreshRewardBoxState((uint)row.box_id,
                Pets.GetGainCount((uint)row.lock_term) >= row.par ? REWARD_BOX_STATE.RBS_LOCK : REWARD_BOX_STATE.RBS_UNLOCK);
    }

    static void Report(string step, string id, uint kind, uint level, uint change) =>
        Analytics.SendTraining("宠物", CfgMgr.Instance.GetPetsCfg((int)kind)?.name ?? "", id, step, level, change,
            isWorn: Pets.curPet is { FollowHeroId: not 0 });

    static void RaiseIfDone(ServerMessage message, GameEvent told)
    {
        if (message.code == 0) told.Raise();
    }

    /// <summary>The furnace waits for an answer, whatever it is.</summary>
    static bool IsRefused(ServerMessage message)
    {
        if (message.code != 0) MsgRecovery.Answered.Raise(true);
        return message.code != 0;
    }
}
