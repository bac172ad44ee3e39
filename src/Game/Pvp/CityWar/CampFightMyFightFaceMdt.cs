/*
 * Shows the player's own record in the war and fills the grid with opponents he can fight. OnOpen
 * subscribes to the two answers and then asks for the record; ResPersonInfo draws it and, once per
 * opening, uses the city in it to ask for the opponents, which ResEnemyInfo puts into the rows.
 * ZUpdate closes the screen when the fighting is over and runs the countdown that ChangeEnemies
 * starts. Each row remembers its opponent and opens the fight from its own button.
 */
namespace Bannerhall.Game;

/// <summary>The player's own war: his record, and three opponents to choose from.</summary>
[Screen(PanelID.CampFightMyFightFace, Field = "campFightMyFightMdt")]
public sealed partial class CampFightMyFightFaceMdt : MediatorBase<CampFightMyFightUIPanel>, IZUpdate
{
    const int OfficeBonus = 4097, Bonuses = 4047, Change = 4079, NoChangeLeft = 4096, AskToPay = 4023, Rules = 4226, RulesText = 4227;

    readonly List<CFMyFightItem> playerItemList = [];
    /// <summary>
    /// Server time of the last change request. OnOpen does not reset it, and while it is still 0
    /// the whole server time counts as elapsed.
    /// </summary>
    double cacheSerTime;
    bool isFirstReqEnemy;

    static CampFightData War => ZORUR.GameDataMgr.campFightData;
    static CFPlayerUnit? Own => War.GetPlayerUnit(false);

    /// <summary>Seconds until the opponents can be changed again.</summary>
    double Wait => War.CF_REST_ENEMY_CD - Math.Abs(ZAD.TimeMgr.serverTime - cacheSerTime);

    public override void OnInit()
    {
        view.Button_help_go.OnTap(static () => Screens.OpenHelpFace(Text(Rules), Text(RulesText)));
        view.Button_addCount_go.OnTap(BuyBattle);
        view.Button_addAttribute_go.OnTap(static () => Screens.OpenCampFightAddAttributeFace(CF_ADD_ATTRIBUTE_TYPE.add_personal_attribute));
        view.Button_change_go.OnTap(ChangeEnemies);
        playerItemList.AddRange(ItemBase.Rows<CFMyFightItem>(view.Grid_enemyList_grd.Object));
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        While(open: MsgCampFight.OwnStateTold, ResPersonInfo);
        While(open: MsgCampFight.EnemiesTold, ResEnemyInfo);
        // Set before the request, so the first usable answer of this opening goes on to ask for
        // the opponents and later ones only redraw the record.
        isFirstReqEnemy = true;
        MsgCampFight.Instance.ReqPersonInfo();
    }

    void ResPersonInfo()
    {
        // Without an own unit the flag stays set too, so a later answer can still ask for the
        // opponents.
        if (Own is not { } own) return;
        view.Label_city_txt.Text = CampFightData.GetCityName(own.byCityId);
        view.Label_team_txt.Text = Text(OfficeBonus, JSUtil.GetPercentValue(FightForData.GetOfficeScorePlus(own.office), 100, 2));
        view.Label_commander_txt.Text = FightForData.GetCountryName(own.country) + " " + FightForData.GetOfficeName(own.country, own.office);
        (view.Label_score_txt.Text, view.Label_winCount_txt.Text) = ($"{own.score}", $"{own.winCount}");
        view.Label_enterCount_txt.Text = $"{own.surpEnterCount}/{War.CF_MAX_ENTER_COUNT}";
        view.Button_addCount_go.Active = own.surpEnterCount == 0;
        view.Label_attribute_txt.Text = JSUtil.GetGreenTxt(Text(Bonuses, own.BonusOf(CAMPFIGHT_ADD_ATTRIBUTE.CAA_ATTACK),
            own.BonusOf(CAMPFIGHT_ADD_ATTRIBUTE.CAA_DEFENSE), own.BonusOf(CAMPFIGHT_ADD_ATTRIBUTE.CAA_HP)));
        view.Label_change_txt.Text = $"({own.changeEnemyCount}/{War.CF_MAX_CHANGE_COUNT})";
        if (!isFirstReqEnemy) return;
        isFirstReqEnemy = false;
        MsgCampFight.Instance.ReqEnemyInfo(own.byCityId);
    }

    void ResEnemyInfo(List<uint> enemies)
    {
        // The grid fixes the number of rows: surplus ids are dropped, and a row is hidden if it
        // has no id or its id has no unit. Two known ids and three rows fill rows 0 and 1 and hide
        // row 2.
        for (var i = 0; i < playerItemList.Count; i++)
            if (i < enemies.Count && War.GetPlayerUnit(enemies[i], false) is { } enemy) playerItemList[i].UpdateViewEnemy(enemy);
            else playerItemList[i].mTransform!.Object.Active = false;
    }

    public void ZUpdate()
    {
        if (War.GetCampFightSysState() != CAMPFIGHT_OPEN_STATE.FIGHTING)
        {
            Screens.CloseCampFightMyFightFace();
            Say(Texts.ChallengeIsOver);
            return;
        }
        var isReady = Wait <= 0;
        JSUtil.SetHui(view.Button_change_go, isReady);
        // The cast drops the fraction: 12.7 shows as 12s, and the last part of a second as 0s.
        view.Label_change_tile_txt.Text = isReady ? Text(Change) : $"{(int)Wait}s";
    }

    void ChangeEnemies()
    {
        if (Wait > 0 || Own is not { } own) return;
        if (own.changeEnemyCount == 0)
        {
            Say(NoChangeLeft);
            return;
        }
        // The wait starts with the request and not with its answer, so a second tap straight after
        // it is stopped by the test above.
        cacheSerTime = ZAD.TimeMgr.serverTime;
        MsgCampFight.Instance.ReqChangeEnemy(own.byCityId);
    }

    static void BuyBattle()
    {
        // Read once, so the price in the question is the one checked against his gold when he
        // agrees. The request itself carries no price.
        var price = Own?.restCostGold ?? 0;
        Screens.OpenDialogFace(Text(AskToPay, price), DialogType.No_Yes, [() =>
        {
            if (Player.IsGoldFulfil(price)) MsgCampFight.Instance.ReqBuyEnterCount();
        }]);
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(playerItemList);
}

[Template("UI/CampFight/CampFightMyFightFace")]
public sealed partial class CampFightMyFightUIPanel : PanelBase
{
    [At] public Label Label_city_txt, Label_team_txt, Label_commander_txt, Label_score_txt, Label_winCount_txt, Label_enterCount_txt, Label_attribute_txt,
        Label_change_txt, Label_change_tile_txt;
    [At] public Sprite Button_change_go;
}

/// <summary>An opponent of the war.</summary>
[Template("UI/CampFight/CampFightMyFightFace", "enemy_1")]
public sealed partial class CFMyFightItem : ItemBase
{
    const int Points = 4072;

    [At] SceneObject LabelDiffcut, LabelNormal, LabelSimple;
    /// <summary>
    /// Null until the first UpdateViewEnemy; it stays set when the mediator hides the row.
    /// </summary>
    CFPlayerUnit? data;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.Active = false;
        ButtonFight.OnTap(Fight);
    }

    public void UpdateViewEnemy(CFPlayerUnit enemy)
    {
        data = enemy;
        mTransform!.Object.Active = true;
        (Label_country.Text, Label_commander.Text) = (FightForData.GetCountryName(enemy.country), FightForData.GetOfficeName(enemy.country, enemy.office));
        (Label_name.Text, Label_power.Text, Label_score.Text) = (enemy.name, $"{enemy.power}", Text(Points, enemy.winScore));
        (LabelDiffcut.Active, LabelNormal.Active, LabelSimple.Active) = (enemy.difficulty == 1, enemy.difficulty == 2, enemy.difficulty == 3);
        // Any other difficulty switches off all three labels above and leaves both frames with the
        // pictures they had.
        if (enemy.difficulty is >= 1 and <= 3)
        {
            SpriteBorder.SpriteName = $"kapian_0{enemy.difficulty}";
            SpriteIconBorder.SpriteName = enemy.difficulty switch { 1 => "tubiaowaikuang_zi", 2 => "tubiaowaikuang_lan", _ => "tubiaowaikuang_lv" };
        }
        SpriteIcon.SpriteName = OfficialOf(enemy) ?? enemy.headIcon;
    }

    /// <summary>The picture of the hero who stands for an office.</summary>
    static string? OfficialOf(CFPlayerUnit enemy)
    {
        const int offices = 7;
        // The table is keyed in blocks of seven offices per country: country 2 with office 3 gives
        // (2 - 1) * 7 + 3 = 10. Without a row or a hero the result is null, and the caller uses
        // the player's head icon.
        var station = CfgMgr.Instance.GetFightforHeroStationCfg(((int)enemy.country - 1) * offices + (int)enemy.office);
        return station == null ? null : Roster.GetHeroUnit((uint)station.heroId)?.Icon;
    }

    void Fight()
    {
        if (data is not { } enemy || enemy.id == Player.ID) return;
        if (ZORUR.GameDataMgr.campFightData.CanChallenge()) Screens.OpenCampFightingReadyFace(enemy);
        else Say(Texts.NoChallengesLeft);
    }
}
