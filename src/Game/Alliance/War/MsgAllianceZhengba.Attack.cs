namespace Bannerhall.Game;

// An attack: the player agrees, the server allows it and shows the opponent, the battle runs, and its end is reported.
partial class MsgAllianceZhengba
{
    const int Full = 10000, Protected = 1557, HoldsBuilding = 1574, Uncounted = 1030;

    // What is being asked for.
    AttackType attackType;
    string buildingIndex = "", playerIndex = "";

    /// <summary>Fighters and substitutes; who stands further back doesn't count.</summary>
    static bool IsCounted(long location) => location <= PlayerData.FIGHT_HERO_NUM + Player.SUB_FIGHT_HERO_NUM;

    /// <summary>An attack counts from its first answer on, and is fought once the second has come and the field is there.</summary>
    public bool IsAttackAwaited => IsAwaited<Request15853>() || IsAwaited<Request15854>() || ZORUR.LevelMgr.IsLoading;

    public void ReqAttack(int attackType, string buildingIndex)
    {
        if (IsAttackAwaited) return;
        var isOfBuilding = (AttackType)attackType is AttackType.build_boos or AttackType.build_player;
        (this.attackType, this.buildingIndex) = ((AttackType)attackType, buildingIndex);
        playerIndex = isOfBuilding ? War.cur_building_info?.playerIndex ?? "" : War.Cur_playerIndex;      // buildings change hands while one looks at them
        if (!is_baohu()) Attack();
    }

    /// <summary>An attack ends the player's own protection, so he is asked.</summary>
    bool is_baohu()
    {
        if (War.Baohu_time < 1) return false;
        Ask(Text(Protected), Attack);
        return true;
    }

    /// <summary>Nobody holds two buildings, so he is asked about the one he has.</summary>
    bool is_Zhanling_building()
    {
        if (attackType is not (AttackType.build_boos or AttackType.build_player) || !War.IsZhanlingBuild()) return false;
        Ask(Text(HoldsBuilding), RealAttack);
        return true;
    }

    /// <summary>Before a free building is taken: goes on at once, or when the player agrees to leave the one he holds.</summary>
    public static void AskToLeave(Action then)
    {
        if (War.IsZhanlingBuild()) Ask(Text(HoldsBuilding), then);
        else then();
    }

    void Attack()
    {
        if (!is_Zhanling_building()) RealAttack();
    }

    void RealAttack() => Pay(new Request15853 { attackType = (int)attackType, buildingIndex = buildingIndex, playerIndex = playerIndex });

    public void ReqSeePlayer(string playerIndex) =>
        Send(new Request15854 { attackType = (int)(War.cur_attack_data?.attackType ?? 0), playerIndex = playerIndex });

    void ResAttack(ServerMessage message)
    {
        if (message.Body<Response15853>() is not { } allowed) return;
        War.SetAttackData(allowed.attackType, allowed.buildingIndex ?? "", allowed.playerIndex ?? "", 0);
        switch ((AttackType)allowed.attackType)
        {
            case AttackType.build_boos when War.cur_boss_cfg is { } boss:
                War.UpdateBossBlood(allowed.buildingIndex ?? "", allowed.curBlood);
                ZORUR.LevelMgr.EnterCheckPoint((uint)boss.CheckpointId, new() { bossID = $"{boss.id}" });
                break;
            case AttackType.build_player or AttackType.player_zhanling or AttackType.player_lueduo when allowed.playerIndex is { Length: > 0 } opponent:
                ReqSeePlayer(opponent);
                break;
        }
    }

    static void ResSeePlayer(ServerMessage message)
    {
        if (message.code != 0) return;
        War.cur_player_max_blood = 0;
        War.cur_otherPlayer_max_blood_dic.Clear();
        if (message.Body<Response15854>() is not { } opponent) return;
        MsgHero.TakeProfile(opponent, isOfOtherServer: false);
        foreach (var hero in opponent.heroList ?? [])
        {
            if (!IsCounted(hero.location) || hero.attInfo == null) continue;
            War.cur_player_max_blood += (int)hero.attInfo.hp;
            War.cur_otherPlayer_max_blood_dic[hero.heroID] = hero.attInfo.hp;
        }
        OpponentTold.Raise();
    }

    /// <summary>Enters a battle against the player who was just read. The screens that started other attacks stay out of it.</summary>
    public static void Fight(AttackType expected)
    {
        if (War.cur_attack_data?.attackType != expected)
        {
            EDebug.LogError("战斗类型不一");
            return;
        }
        var kind = expected switch
        {
            AttackType.build_player => FunctionType.CBT_zhengba_building_player, AttackType.player_zhanling => FunctionType.CBT_zhengba_player_zhanling,
            _ => FunctionType.CBT_zhengba_player_lueduo,
        };
        ZORUR.LevelMgr.EnterCheckPoint(Levels.GetRandomIdByList(Levels.GetCheckpointCfgListByBigType((int)kind)));
    }

    public void ReqAttackResult(bool IsWin)
    {
        var attack = War.cur_attack_data ?? new();
        var result = new Request15855
        {
            attackType = (int)attack.attackType, buildingIndex = attack.buildingIndex, playerIndex = attack.playerIndex, heroList = []
        };
        switch (attack.attackType)
        {
            case AttackType.build_boos: result.curBlood = (int)((float)NpcMgr.instance.CurBossCOnsumeHpPer * Full); break;
            case AttackType.build_player: result.curBlood = IsWin ? 0 : Full; break;
            case AttackType.player_zhanling or AttackType.player_lueduo:
                result.heroList = HeroesLeft();
                result.curBlood = War.cur_player_max_blood == 0
                    ? 0
                    : (int)(result.heroList.Sum(static hero => (long)hero.hp) * Full / War.cur_player_max_blood);
                break;
        }
        Send(result);
    }

    /// <summary>What is left of the opponent's heroes who count.</summary>
    static Request15855.HeroData[] HeroesLeft()
    {
        var field = NpcMgr.instance.GetCurRoundMonster();
        return [.. (Player.currentOtherPlayer?.GetHeroList() ?? []).Where(static hero => IsCounted(hero.location)).Select(hero =>
        {
            var unit = War.cur_otherPlayer_max_blood_dic.TryGetValue(hero.id, out var full) ? field.Find(unit => unit.id == hero.id) : null;
            var left = unit == null || hero.id == Uncounted || unit.maxHp <= 0 ? 0 : (int)(full * (unit.hp * 100f / unit.maxHp / 100));
            return new Request15855.HeroData { heroId = (int)hero.id, hp = left };
        })];
    }

    void ResAttackResult(ServerMessage message)
    {
        War.cur_reward_list.Clear();
        if (message.code != 0) return;
        foreach (var item in message.Body<Response15855>()?.itemList ?? []) War.cur_reward_list.Add(new Items(item.itemID, item.itemNum));
        AttackRewarded.Raise();
        AskQuietlyForTasks();
    }
}
