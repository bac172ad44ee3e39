using System.Globalization;

namespace Bannerhall.Game;

// Questions on the way: too weak, a place empty, no entries left.
partial class LevelMgr
{
    const int Recommended = 218, Own = 217, Sure = 216, ToLineup = 29, GoOn = 30;
    const int BuyEntry = 212, BoughtAll = 220, MoreVip = 1008;

    /// <summary>The elite stage whose entries are on offer; 0 for none.</summary>
    uint restCountEliteId;

    static bool IsInCity => ZAD.SceneMgr.checkPoint is null or { bigType: -1 };

    /// <summary>True when the player is strong enough. Otherwise a question opens, and may go on with the entry.</summary>
    public bool CanZhanliTip(uint checkId)
    {
        var power = Levels.GetCheckPointUnit(checkId).cfg?.power ?? -1;
        if (power < 0 || Player.Power >= power) return true;
        Data.dialogData.offsetY = -80;
        var text = string.Create(CultureInfo.InvariantCulture,
            $"{JSUtil.GetYellowTxt(Text(Recommended))}{JSUtil.GetGreenTxt($"{power}")}\n{JSUtil.GetRedTxt($"{Text(Own)}{Player.Power}")}\n{Text(Sure)}");
        Screens.OpenDialogFace(text, DialogType.None, [CallGotoTeamFace, CallEnterCheckPoint], [Text(ToLineup), Text(GoOn)], isCloseBtn: true);
        return false;
    }

    public void CallGotoTeamFace()
    {
        if (IsInCity)
        {
            Data.heroData.CurSeleteHeroId = (uint)(Player.Fighting is [var first, ..] ? first.heroID : 0);
            Screens.OpenTeamFace(0, 0);
            return;
        }
        Levels.ExitToPanelID = PanelID.TeamFace;
        Levels.ExitCheckPoint();
    }

    /// <summary>True when nobody who could fight stays behind. Otherwise a question opens, and may go on with the entry.</summary>
    public bool CanBattleSlotHero()
    {
        if (!IsInCity || !Player.IsHaveBattleSlot) return true;
        Screens.OpenDialogFace(Text(Texts.EmptyPlace), DialogType.None, [CallGotoTeamSeleteFace, CallEnterCheckPoint],
            [Text(Texts.FillPlace), Text(Texts.LeavePlace)],
            isCloseBtn: true);
        return false;
    }

    public void CallGotoTeamSeleteFace() => Screens.OpenTeamFace(0, 0);

    /// <summary>Entries of an elite stage. When there are none, the server is asked how often they were bought back, and an offer follows.</summary>
    public bool CanEnterCP_Elite_count(CheckPointUnit check, int count)
    {
        if (CanEnterCP_count(check, count, isFloat: false)) return true;
        ZEventCenter.AddEventListener(MsgLevel.EV_CHAPTER_GET_REST_COUNT, ResGetRestCount);
        MsgLevel.Instance.ReqGetRestCount(check.id);
        return false;
    }

    public void ResGetRestCount(uint stage)
    {
        if (stage != Levels.curMapID) return;      // "this stage" would be another one by now
        ZEventCenter.RemoveEventListener(MsgLevel.EV_CHAPTER_GET_REST_COUNT, ResGetRestCount);
        if (Levels.GetCheckPointUnit(stage).surpEnterCount > 0) return;      // he has bought them meanwhile
        var bought = (int)Levels.GetCheckPointUnit(stage).restCount;
        var price = ZORUR.GameDataMgr.shopData.GetGoodsVipCfgListByGoodIdAndCount(LevelDate.ELETE_REST_SHOP_ID, bought)?.curPrice_1;
        var left = (CfgMgr.Instance.GetVipCfgDic().Values.FirstOrDefault(static row => row.vip_level == Player.VipLevel)?.elite_level ?? 0) - bought;
        if (left <= 0 || price == null)
        {
            Screens.OpenDialogFace(Text(BoughtAll), DialogType.Center_rest, [null, LookVip, null], [Text(MoreVip)]);
            return;
        }
        if (!Player.IsGoldFulfil((uint)price)) return;
        restCountEliteId = stage;
        Screens.OpenDialogFace(Text(BuyEntry, price, left), DialogType.Cancel_Sure, [SureRestEnterCount]);
    }

    public void LookVip() => Screens.OpenVipFace(VipFaceMdt.Privileges, false, 0);

    /// <summary>Buys the entries back. The player enters again himself.</summary>
    public void SureRestEnterCount()
    {
        if (restCountEliteId != 0) MsgLevel.Instance.ReqBuyEnterCount(restCountEliteId);
        restCountEliteId = 0;
    }
}
