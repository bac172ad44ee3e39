namespace Bannerhall.Game;

/// <summary>Both line-ups, place against place. The own heroes can be dragged to other places before the battle begins.</summary>
[Screen(PanelID.CampFightingReady, Field = "campFightingReadyMdt")]
public sealed partial class CampFightingReadyFaceMdt : MediatorBase<CampFightingReadyUIPanel>
{
    const int Places = 4;

    readonly List<CFRUI_powerContrastItem> itemList = [];
    readonly OneAnswer profile = new();
    List<CFHeroUnit?> ownHeroList = [], enemyHeroList = [];
    CFPlayerUnit? ownUnit, enemyUnit;

    /// <summary>The line-up before the player drags his heroes.</summary>
    int[] saved = [];

    static CampFightData War => ZORUR.GameDataMgr.campFightData;

    public void SetDate(CFPlayerUnit enemy) => (ownUnit, enemyUnit) = (War.GetPlayerUnit(false), enemy);

    public override void OnInit()
    {
        view.Button_buzhen_go.OnTap(static () => Screens.OpenTeamFace(0, 0));
        view.Button_star_go.OnTap(Start);
        itemList.AddRange(ItemBase.Rows<CFRUI_powerContrastItem>(view.Grid_team_list));
        for (var i = 0; i < itemList.Count; i++)
        {
            var place = i;
            itemList[i].Dropped = at => Drop(place, at);
        }
    }

    public override void OnOpen()
    {
        While(open: MsgHero.ProfileTold, ShowEnemy);
        While(open: MsgHero.AllTold, () =>
        {
            if (saved.SequenceEqual(Player.GetHeroIDList().Take(Places))) Show(ownHeroList.Select(static hero => (int)(hero?.id ?? 0)));
            else ShowOwn();      // the line-up has changed meanwhile
        });
        ShowHeader();
        ShowOwn();
        enemyHeroList = [];
        if (enemyUnit is not { } enemy) return;
        if (enemy.isRobot) enemyHeroList = enemy.GetRobotHeroList();
        else MsgHero.Instance.ReqCheckPlayerInfo(enemy.id);
        Refresh();
    }

    void ShowHeader()
    {
        if (ownUnit is not { } own || enemyUnit is not { } enemy) return;
        (view.Label_own_level_txt.Text, view.Label_enemy_level_txt.Text) = (Text(Texts.Lv, own.level), Text(Texts.Lv, enemy.level));
        (view.Label_own_name_txt.Text, view.Label_enemy_name_txt.Text) = (own.name, enemy.name);
        (view.Label_own_office_txt.Text, view.Label_enemy_office_txt.Text) = (FightForData.GetOfficeName(own.country, own.office),
            FightForData.GetOfficeName(enemy.country, enemy.office));
        (view.Label_own_winNum_txt.Text, view.Label_enemy_winNum_txt.Text) = ($"{own.winCount}", $"{enemy.winCount}");
        (view.Label_own_power_txt.Text, view.Label_enemy_power_txt.Text) = ($"{Player.Power}", $"{enemy.power}");
    }

    void ShowOwn()
    {
        saved = [.. Player.GetHeroIDList().Take(Places)];
        Show(saved);
    }

    void Show(IEnumerable<int> places)
    {
        ownHeroList = Lineup(places, id => Roster.GetHeroUnit(id), Player.Power);
        Refresh();
    }

    void ShowEnemy()
    {
        if (Player.currentOtherPlayer is not { } other || other.roleId != enemyUnit?.id) return;
        enemyHeroList = Lineup((other.fightingArr ?? []).Take(Places).Select(static place => place.heroID),
            id => other.heroInfoDic.GetValueOrDefault(id), enemyUnit.power);
        Refresh();
    }

    /// <summary>What a player's power has beside his four heroes is spread over them.</summary>
    static List<CFHeroUnit?> Lineup(IEnumerable<int> places, Func<uint, HeroUnit?> find, uint power)
    {
        HeroUnit?[] heroes = [.. places.Select(id => id > 0 ? find((uint)id) : null)];
        var count = heroes.Count(static hero => hero != null);
        var share = count == 0 ? 0 : Math.Max(0, power - heroes.Sum(static hero => hero?.power ?? 0L)) / count;
        return [.. heroes.Select(hero => hero == null ? null : new CFHeroUnit
        {
            id = hero.id, icon = hero.Icon, name = hero.name, power = (uint)(hero.power + share), level = (uint)hero.lv, attLevel = (uint)hero.lv,
            quatily = (int)hero.quatily,
            intelligenceTip = hero.IntelligenceTip, star = (uint)hero.starLevel, leaderSkillDes = hero.GetDuizhangSkill()?.cfg?.SkillDes ?? "",
        })];
    }

    void Refresh()
    {
        for (var i = 0; i < itemList.Count; i++)
            itemList[i].UpdateItem(ownHeroList.ElementAtOrDefault(i), enemyHeroList.ElementAtOrDefault(i), isLeader: i == 0);
    }

    /// <summary>The hero changes places with whom he was dropped on, or goes back.</summary>
    /// <param name="at">Where he was let go, in the list's space.</param>
    void Drop(int from, Vector3 at)
    {
        const float reach = 70, left = -880, right = -200;
        var onto = at.X is < left or > right ? -1 : itemList.FindIndex(row => Math.Abs(row.mTransform!.LocalPosition.Y - at.Y) <= reach);
        if (onto < 0 || onto == from || onto >= ownHeroList.Count || from >= ownHeroList.Count)
        {
            itemList[from].ComeFrom(at);
            return;
        }
        (ownHeroList[from], ownHeroList[onto]) = (ownHeroList[onto], ownHeroList[from]);
        Refresh();
        itemList[onto].ComeFrom(at);
        itemList[from].ComeFrom(itemList[onto].Home);
    }

    void Start()
    {
        if (enemyUnit is { isRobot: false, id: var rival } && Player.currentOtherPlayer?.roleId != rival)      // the battle takes whoever is known
        {
            profile.WaitFor(MsgHero.ProfileTold, about: rival, Start);
            MsgHero.Instance.ReqCheckPlayerInfo(rival);
            return;
        }
        var places = Player.GetHeroIDList();
        var shown = ownHeroList.ConvertAll(static hero => (int)(hero?.id ?? 0));
        if (shown.SequenceEqual(places.Take(Places).Select(static id => Math.Max(0, id))))
        {
            Enter();
            return;
        }
        Once(open: MsgHero.AllTold, Enter);
        MsgHero.Instance.ReqHeroSaveLineup([.. shown.Concat(places.Skip(Places))
            .Select(static (hero, place) => new PlayerData.FightingPos { location = (uint)place + 1, heroID = hero }).Where(static place => place.heroID > 0)]);
    }

    void Enter()
    {
        if (enemyUnit is not { } enemy) return;
        War.CurEnemyPlayerID = enemy.id;
        ZORUR.LevelMgr.EnterCheckPoint(War.CFCheckId, new() { enemyID = enemy.id, difficulty = enemy.difficulty });
    }

    public override void OnClose() => profile.Forget();

    public override void OnDestroy() => ItemBase.ClearItemBase(itemList);
}

[Template("UI/CampFight/CampFightingReady")]
public sealed partial class CampFightingReadyUIPanel : PanelBase
{
    [At] public Label Label_own_level_txt, Label_enemy_level_txt, Label_own_name_txt, Label_enemy_name_txt, Label_own_office_txt, Label_enemy_office_txt,
        Label_own_winNum_txt, Label_enemy_winNum_txt,
        Label_own_power_txt, Label_enemy_power_txt;
}

/// <summary>The heroes of one place, and which of them is stronger.</summary>
[Template("UI/CampFight/CampFightingReady", "place_1")]
public sealed partial class CFRUI_powerContrastItem : ItemBase
{
    [At] SceneObject Obj_own_info, Obj_enemy_info;
    [At("Obj_own_info/Inicon_head")] SceneObject ownHead;
    [At("Obj_own_info/Label_name")] Label labelNameOwn;
    [At("Obj_own_info/Label_power_tile/Label_power")] Label labelPowerOwn;
    [At("Obj_own_info/Label_skillDes")] Label labelSkillDesOwn;
    [At("Obj_enemy_info/Inicon_head")] SceneObject enemyHead;
    [At("Obj_enemy_info/Label_name")] Label labelNameEnemy;
    [At("Obj_enemy_info/Label_power_tile/Label_power")] Label labelPowerEnemy;
    [At("Obj_enemy_info/Label_skillDes")] Label labelSkillDesEnemy;
    InstanceIconItem iconOwn = null!, iconEnemy = null!;
    Vector3 home;

    /// <summary>Told where the own hero was let go, in the list's space.</summary>
    public Action<Vector3>? Dropped { get; set; }

    /// <summary>Where the own hero stands, in the list's space.</summary>
    public Vector3 Home => mTransform!.LocalPosition + home;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        (iconOwn, iconEnemy) = (new(ownHead, IconType.Icon_hero), new(enemyHead, IconType.Icon_hero));
        var block = Obj_own_info.Transform;
        home = block.LocalPosition;
        Listener.Of(Obj_own_info).Drag.Set((_, way) => block.LocalPosition += new Vector3(way.X, way.Y, 0));
        Obj_own_info.OnPress(isDown =>
        {
            // Who is carried lies over the other rows.
            const int above = 200;
            foreach (var part in Obj_own_info.GetAllBelow<Widget>(includeInactive: true)) part.Depth += isDown ? above : -above;
            if (!isDown && block.LocalPosition != home) Dropped?.Invoke(mTransform!.LocalPosition + block.LocalPosition);
        });
    }

    /// <summary>The own hero walks to his place from another one.</summary>
    public void ComeFrom(Vector3 place)
    {
        var way = Obj_own_info.GetOrAdd<TweenPosition>();
        (way.From, way.To, way.Duration) = (place - mTransform!.LocalPosition, home, 0.3f);
        way.Restart();
    }

    public void UpdateItem(CFHeroUnit? own, CFHeroUnit? enemy, bool isLeader)
    {
        Obj_own_info.Transform.LocalPosition = home;
        Show(own, Obj_own_info, iconOwn, labelNameOwn, labelPowerOwn, labelSkillDesOwn, isLeader);
        Show(enemy, Obj_enemy_info, iconEnemy, labelNameEnemy, labelPowerEnemy, labelSkillDesEnemy, isLeader);
        float total = (own?.power ?? 0) + (enemy?.power ?? 0);
        (Sprite_own_power.Object.Active, Sprite_enemy_power.Object.Active) = (own != null, enemy != null);
        Sprite_line.Object.Active = own is { power: > 0 } && enemy is { power: > 0 };
        if (total == 0) return;
        (Sprite_own_power.FillAmount, Sprite_enemy_power.FillAmount) = ((own?.power ?? 0) / total, (enemy?.power ?? 0) / total);
        // Where one bar meets the other.
        Sprite_line.Transform.LocalPosition = Sprite_own_power.Transform.LocalPosition
            + new Vector3((Sprite_own_power.FillAmount - 0.5f) * Sprite_own_power.Width, 0, 0);
    }

    static void Show(CFHeroUnit? hero, SceneObject block, InstanceIconItem icon, Label name, Label power, Label skill, bool isLeader)
    {
        block.Active = hero != null;
        if (hero == null) return;
        icon.SetIconType(() =>
        {
            icon.HeroIcon!.Init(hero.icon, Roster.GetIconQuatily(hero.quatily), Roster.GetIconBasemap(hero.quatily),
                CfgMgr.Instance.GetArmyOfficialCfg(hero.intelligenceTip * 100 + 1)?.rankIcon ?? "", hero.intelligenceTip);
            icon.HeroIcon.SetGrade(hero.intelligenceTip);
            icon.HeroIcon.SetActiveStars((int)hero.star);
            icon.HeroIcon.SetActiveLevel($"{hero.level}");
            icon.HeroIcon.SetJinhuaLv(hero.quatily);
        });
        power.Text = $"{hero.power}";
        name.Object.Active = skill.Object.Active = isLeader;
        (name.Text, skill.Text) = (hero.name, hero.leaderSkillDes);
    }

    public override void OnDestroy()
    {
        iconOwn.Clear();
        iconEnemy.Clear();
        base.OnDestroy();
    }
}
