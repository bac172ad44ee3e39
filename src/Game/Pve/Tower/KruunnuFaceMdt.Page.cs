using System.Globalization;
using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

// What the main screen shows: the page's floors with their guardians, stars and bonuses, boxes and resets.
partial class KruunnuFaceMdt
{
    const int Floors = 3;
    const float GuardianSize = 0.6f;
    const int Best = 50014, Now = 50015, ToSpend = 50000, NoBonus = 50026;
    const int FreeReset = 50001, PaidReset = 50004, NoReset = 50044;
    const float WonLightSeconds = 1;

    static readonly Color waiting = new(0.25f, 0.24f, 0.32f);

    readonly List<SceneObject> modelObjects = [];

    void ShowPage(RidereInfo? page)
    {
        ClearModels();
        ridereData = page ?? ridereData;
        if (ridereData is not { } shown || CfgMgr.Instance.GetTowerCfg((int)shown.mapId) is not { } row) return;
        ridereCfg = row;
        var records = new[] { row.tower_group1, row.tower_group2, row.tower_group3 }.Select(GetGroupDataByID).ToArray();
        var next = Array.FindLastIndex(records, static floor => floor is { IsCleared: true }) + 1;
        view.LabelCeng.Text = Text(Texts.Floor, Floors * ((int)shown.mapId - 1) + Math.Min(next + 1, Floors));
        for (var i = 0; i < Floors; i++) ShowFloor(i, records[i], isNext: i == next);
        view.PageBtn_sp.Object.Active = next < Floors && records[next] is { customID: 0, level: var best }
            && Math.Max(best.low, Math.Max(best.middle, best.high)) >= Floors;
        UpdateInfo();
        GoOn(shown, records);
    }

    /// <summary>What has to be done before, or instead of, the next fight.</summary>
    void GoOn(RidereInfo page, GroupData?[] records)
    {
        isLineProcess = null;
        if (State.sweepBuffTimes != 0) Choose(isAhead: false);
        else if (records[0] is null or { customID: 0 })
        {
            if (page.isBuyBuff == 0) Choose(isAhead: true);
            return;
        }
        if (records[^1] is { customID: not 0 } && page.isBox == 0) MsgRidere.Instance.Req12017();
    }

    /// <summary>Offers buffs, unless they are on offer already.</summary>
    void Choose(bool isAhead)
    {
        if (Screens.kruunnuBuffInfoFaceMdt is not { isOpen: true, isPlayCloseTween: false }) isLineProcess = isAhead;
    }

    GroupData? GetGroupDataByID(int id)
    {
        var floor = Array.Find(ridereData!.groupDatas, floor => floor.groupID == id);
        if (floor == null) EDebug.LogError($"服务器和客户端配置不一致！,服务器配置中没有{id}组ID");
        return floor;
    }

    void ShowFloor(int place, GroupData? floor, bool isNext)
    {
        var shown = floors[place];
        var id = place switch { 0 => ridereCfg!.tower_group1, 1 => ridereCfg!.tower_group2, _ => ridereCfg!.tower_group3 };
        if (CfgMgr.Instance.GetTowerGroupCfg(id) is not { } row) return;
        var isFought = floor is { customID: not 0 };
        shown.Show(floor is { IsCleared: true } ? "" : row.name, floor?.star ?? 0, isNext && !isFought);
        shown.Area.OnTap(() =>
        {
            if (isNext && floor is { customID: 0 }) Screens.OpenKruunnuInfoFaceMdt((int)ridereData!.mapId, id, floor);
        });
        if (floor == null) return;
        CreateModel(row, shown.Stand, isFought, isNext);
        if (!isNext || isFought) return;
        if (Tower.IsFightWin)
        {
            Tower.IsFightWin = false;
            shown.Light(view.EffectCS_go);
            After(WonLightSeconds, () => view.EffectCS_go.Active = false);
        }
        shown.Light(view.EffectGuang_go);
    }

    /// <summary>The guardian: grey when he is beaten, bright when he is next, dark while he waits.</summary>
    void CreateModel(JSCTowerGroupCfg row, SceneObject stand, bool isGray, bool isNext)
    {
        var page = ridereData;
        AssetMgr.LoadAssetAsync($"CombatUnit/{row.icon}{PathUtil.TemplateExtension}", loaded =>
        {
            if (loaded.GetAsset() is not SceneObject template || !isOpen && !isOpening || ridereData != page
                || UIModelDisplayMgr.Instance.GetModelDisplay(MDT_Heros) is not { } stage) return;
            var model = template.Instantiate();
            stage.Add(-row.id, model);      // below zero no hero stands
            modelObjects.Add(model);
            Place(model, stand, row);
            if (isGray || isNext) JSUtil.ChangeShader(model, Color.White, isGray, Shader.Tinted, Shader.Character);
            else
                foreach (var material in model.GetAllBelow<SkinnedRenderer>().SelectMany(static part => part.Materials)) material.Color = waiting;
            model.HideParticles();
        });
    }

    void Place(SceneObject model, SceneObject stand, JSCTowerGroupCfg row)
    {
        view.floors_fbx.Stand(model, stand);
        model.Transform.LocalEuler = JSUtil.FormatVector3ByStr(row.offsetRob);
        model.Transform.LocalScale = new Vector3(row.size * GuardianSize);
    }

    void ClearModels()
    {
        foreach (var model in modelObjects) model.Alive()?.Destroy();
        modelObjects.Clear();
    }

    void UpdateInfo()
    {
        ZORUR.NotifyMgr.Notify(NotifyType.NotifyTip_Ridere_Free_Reset, Tower.NotifyRidere());
        view.HightStar_txt.Text = Text(Best, State.historyStar);
        view.PageStar_txt.Text = Text(Now, State.presentStar);
        view.CountLable_txt.Text = Text(ToSpend, State.star);
        ShowBox();
        var bonuses = string.Concat(State.Bonuses().Take(2)
            .Select(static bonus => $"{JSUtil.GetBrownTxt(JSUtil.GetAttributeName(bonus.key))} {JSUtil.GetGreenTxt(bonus.ValueText + "  ")}"));
        view.AttrInfo_txt.Text = bonuses != "" ? bonuses : JSUtil.GetRedTxt(Text(NoBonus));
        ShowReset(Tower.Resets);
    }

    void ShowBox()
    {
        var (_, stars, _, isReady) = Tower.PentacleBox();
        var isLeft = Tower.HasBoxesLeft;
        (view.baoxiangOpenBtn_sp.Object.Active, view.baoxiangCloseBtn_sp.Object.Active) = (!isLeft, isLeft);
        view.baoxiang_txt.Text = $"{State.historyStar}/{stars}";
        ZORUR.NotifyMgr.Notify(NotifyType.NotifyTip_Ridere_Box, isReady);
    }

    void ShowReset(TowerReset reset)
    {
        view.globicon_sp.Object.Active = reset.IsPaid;
        view.ResetBtntxt_txt.Text = reset.IsFree ? Text(FreeReset) : reset.IsPaid ? Text(PaidReset, Price(reset)) : Text(NoReset);
        view.LabelResetNum.Text = reset.Left.ToString(CultureInfo.InvariantCulture);
        JSUtil.SetButtonState(view.ResetingBtn_sp.Object, reset.IsFree || reset.IsPaid);
    }

    static int Price(TowerReset reset) => reset.IsPaid ? CfgMgr.Instance.GetTowerCostCfg(reset.PriceRow)?.tower_reset ?? 0 : 0;
}
