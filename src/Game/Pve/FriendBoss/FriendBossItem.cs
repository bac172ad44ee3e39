namespace Bannerhall.Game;

/// <summary>A boss of the list: its health, how long it stays, and what can be done for it.</summary>
[Template(PATH)]
public sealed partial class FriendBossItem : ItemBase, IZUpdate
{
    public const string PATH = "UI/FriendBossUI/FriendBossItem";
    const int HasLeft = 3632, IsKilled = 3634, NoRewardLeft = 3631;
    const float BetweenClaims = 1;

    [At("SpriteBG")]                    Sprite _sprite_bg01;
    [At("Label_time_txt")]              Label _label_time;
    [At("Label_name_txt")]              Label _label_name;
    [At("Label_lv_txt")]                Label _label_lv;
    [At("Sprite_bossHp/Label_hp_txt")]  Label _label_hp;
    [At("Sprite_bossHp/Sprite_bossHp_sp")] Sprite _sprite_hp;
    [At("Button_invitation_go")]        SceneObject _button_invitation;
    [At("Button_reward_go")]            SceneObject _button_reward;
    [At("Sprite_invitationed_sp")]      SceneObject _sprite_invitationed;
    [At("Sprite_friend_invitation_sp")] SceneObject _sprite_friend_invitation;

    bool _isTime;
    double onClickTime = double.NegativeInfinity;

    public BossUnit bossUt { get; private set; } = new();

    static BossData Bosses => ZORUR.GameDataMgr.bossData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        AllUpdate.AddUpdate(this);
        _button_invitation.OnTap(() => MsgBoss.Instance.ReqInvitationFriend(bossUt.bossId));
        _button_reward.OnTap(Claim);
    }

    public void UpdateView(BossUnit boss)
    {
        bossUt = boss;
        mTransform!.Object.Name = boss.bossId;
        _label_name.Text = CfgMgr.Instance.GetMonstersCfg((int)boss.monsterID)?.name ?? "";
        _label_lv.Text = Text(Texts.BossLv, boss.lv);
        _isTime = boss.progress == BossRecord.Alive;
        _sprite_hp.FillAmount = _isTime ? boss.HpShare : 0;
        _label_hp.Text = JSUtil.GetPercent(_isTime ? boss.HpShare : 0, 2);
        if (!_isTime) _label_time.Text = Text(boss.progress == BossRecord.Killed ? IsKilled : HasLeft);
        _button_reward.Active = boss.progress == BossRecord.Killed;
        _button_invitation.Active = _isTime && boss.invited == BossRecord.MayInvite;
        _sprite_invitationed.Active = _isTime && boss.invited == BossRecord.HasInvited;
        _sprite_friend_invitation.Active = _isTime && boss.isOwner == 0;
    }

    public void Mark(bool isSelected) => _sprite_bg01.SpriteName = isSelected ? "bstzlistbgpicXZ" : "bstzlistbgpic";

    public void ZUpdate()
    {
        if (!_isTime) return;
        var left = bossUt.survivalTime - ZAD.TimeMgr.serverTime;
        _label_time.Text = JSUtil.GetTime((int)Math.Max(0, left));
    }

    void Claim()
    {
        if (!Bosses.IsRewardLeft)
        {
            Say(NoRewardLeft);
            return;
        }
        var now = RunningGame.Current.Clock.RealTime;
        if (now - onClickTime <= BetweenClaims) return;
        onClickTime = now;
        MsgBoss.Instance.ReqReceiveReward(bossUt.bossId);
    }

    public override void OnDestroy()
    {
        AllUpdate.RemoveUpdate(this);
        base.OnDestroy();
    }
}
