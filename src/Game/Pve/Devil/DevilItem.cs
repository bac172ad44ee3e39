namespace Bannerhall.Game;

/// <summary>A devil: free, in a fight with somebody, dead for a while, or not met yet.</summary>
[Template("UI/Boss/ChallengeDevilFace", "DevilItem")]
public sealed partial class DevilItem : ItemBase, IZUpdate
{
    const uint Free = 0, InFight = 1, Dead = 2, Closed = 3;
    const int Fights = 60276, Revives = 60277, NoAttemptLeft = 60305, NoToken = 60303;
    const float AsksAfter = 1;

    static readonly Color grey = new(0, 1, 1), green = Color.Parse(JSUtil.s_ColorGreen), red = Color.Parse(JSUtil.s_ColorRed);

    [At] SceneObject enter_sp;

    InstanceIconItem? InsIcon;
    Response15804.DevilUnit? curUnit;
    JSCChaseBossCfg? row;
    bool isDelayReqed;

    static ChallengeDevilData Devils => ZORUR.GameDataMgr.ChallengeDevilData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        InsIcon = new InstanceIconItem(devil_inicon, IconType.Icon_npc);
        enter_sp.OnTap(Challenge);
        reward_sp.OnTap(() => Screens.OpenBoxRewardsFace((uint)(row?.loot_id ?? 0), "", 0, 0, false));
        enter_sp.Active = otherTip_txt.Object.Active = kill_sp.Object.Active = false;
    }

    public void Show(Response15804.DevilUnit devil)
    {
        curUnit = devil;
        row = CfgMgr.Instance.GetChaseBossCfg((int)devil.id);
        if (row == null || CfgMgr.Instance.GetBossCfg(row.Boss_id) is not { } boss) return;
        devilName_txt.Text = row.Boss_name;
        InsIcon!.SetIconType((uint)boss.monsterID, _ => InsIcon.NpcIcon!.HidQuatily(true));
        enter_sp.Active = devil.type == Free;
        kill_sp.Object.Active = devil.type == Dead;
        otherTip_txt.Object.Active = devil.type is InFight or Dead or Closed;
        foreach (var sprite in mTransform!.Object.GetAllBelow<Sprite>()) sprite.Color = devil.type == Dead && sprite != kill_sp ? grey : Color.White;
        otherTip_txt.Color = devil.type switch { Dead => green, Closed => red, _ => Color.White };
        otherTip_txt.Text = devil.type switch
        {
            InFight => $"{devil.otherPlayerName}\n{Text(Fights)}",
            Closed => Text(Texts.PassFirst, row.con_name, ""),
            _ => "",
        };
        AllUpdate.AddUpdate(this);
    }

    public void ZUpdate()
    {
        if (curUnit is not { type: Dead, lastTime: var until }) return;
        var left = until - ZAD.TimeMgr.serverTime;
        if (left < 0) return;
        otherTip_txt.Text = Text(Revives) + JSUtil.GetTime((int)left);
        if (left >= 1 || isDelayReqed) return;
        isDelayReqed = true;
        BehaviourUtil.DelayCall(AsksAfter, () =>
        {
            isDelayReqed = false;
            MsgChallengeDevil.Instance.ReqChallengeDevil();
        });
    }

    void Challenge()
    {
        if (row == null) return;
        Devils.curChallengeBossID = row.Boss_id;
        if (Devils.curChallengeDevilTimes > 0) MsgChallengeDevil.Instance.ReqChallengeStartBattle((uint)row.Boss_id);
        else ChallengeDevilFaceMdt.OfferRefill(NoAttemptLeft, NoToken, isJumpBattle: true);
    }

    public override void OnDestroy()
    {
        AllUpdate.RemoveUpdate(this);
        InsIcon?.OnDestroy();
        InsIcon = null;
        base.OnDestroy();
    }
}
