namespace Bannerhall.Game;

/// <summary>The card of a kind of challenge. A locked one says what it waits for.</summary>
[Template(NAME)]
public sealed partial class ChallengeItem : ItemBase
{
    public const string NAME = "UI/ChallengeUI/ChallengeItem";
    const string Locked = "weikaifang";

    static readonly Color grey = new(0.5f, 0.5f, 0.5f), greyed = new(0, 1, 1), dusk = new(0.56f, 0.49f, 0.55f);
    static readonly Color rim = new(193 / 255f, 103 / 255f, 7 / 255f), gold = new(1, 0.88f, 0.54f), red = new(1, 0.54f, 0.42f);

    [At("Item1_sp")] Sprite icon;
    [At("Item1_sp/back_sp")] Sprite place;
    [At("Item1_sp/person_sp")] Sprite person;
    [At("Item1_sp/Info/frame_sp")] Sprite frame;
    readonly EventListeners listening = new();
    string left = "";
    bool isEntering;      // who stays signed in asks for the carts now and then, and hasn't tapped

    public Function funId { get; private set; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon.OnTap(Enter);
        place.OnTap(Enter);
    }

    void Enter()
    {
        if (!IsOpen(funId, isTip: true)) return;
        isEntering = true;
        ChallengeMode.Find(funId)?.Open();
    }

    public void SetData(Function function)
    {
        funId = function;
        if (ChallengeMode.Find(function) is { } mode) Show(mode);
        ShowLock(IsOpen(function));
    }

    public void Refreshdata() => SetData(funId);

    /// <summary>What is left today. Entries of the trial are told later than the card is shown.</summary>
    public void ShowLeft(string text)
    {
        left = text;
        ShowLock(IsOpen(funId));
    }

    void Show(ChallengeMode mode)
    {
        icon.Object.Name = mode.Name;
        icon.SpriteName = person.SpriteName = mode.Picture;
        (place.SpriteName, Info_txt.Text) = ($"{mode.Picture}.scene", Text(mode.Title));
        (Reward_sp.SpriteName, Reward_txt.Text) = (mode.RewardPicture, Text(mode.Reward));
        if (mode.Function == Function.Tower && IsOpen(mode.Function))
        {
            var resets = (ZORUR.GameDataMgr.vipData.GetVipUnit()?.cfg?.tower_charge ?? 0) - (int)ZORUR.GameDataMgr.ridereData.ridereAttrInfo.resetCount;
            left = resets > 0 ? Text(ChallengeMode.TowerResets, resets) : Text(ChallengeMode.NoResets);
        }
        if (mode.Function == Function.CityWar) left = ZORUR.GameDataMgr.campFightData.WaitsFor;
        Listen(mode.Function);
        if (mode.Notice is { } notice && !ZORUR.NotifyMgr.isContainNotify(notice))
            ZORUR.NotifyMgr.CreatNotifyTemplateOnBack(icon.Object, icon.Depth + 2, notice, 0, 731, 0);
    }

    void Listen(Function function)
    {
        listening.Clear();      // it comes with each refresh
        switch (function)
        {
            case Function.Arena:
                listening.Add(MsgArena.PointsTold, Notify_Arena);
                listening.Add(MsgArena.LogTold, Notify_Arena);
                break;
            case Function.CrossArena:
                listening.Add(MsgArenaInterService.PointsPushed,
                    static () => ZORUR.NotifyMgr.Notify(NotifyType.NotityTip_Challenge_Arena_Inter_Service,
                        ZORUR.GameDataMgr.arenaInterServiceData.NotifyArenaInterService()));
                break;
            case Function.CrossEscorts:
                listening.Add(MsgCrossAreaDefCar.Entered, () =>
                {
                    if (isEntering) Screens.OpenCrossAreaDefCarMainMdtFace();
                    isEntering = false;
                });
                listening.Add(MsgCrossAreaDefCar.StateTold, () => isEntering = false);
                break;
            case Function.CityWar:
                listening.Add(MsgLogin.PlayerChanged, (_, value) =>
                {
                    if (value == "fightOfficeType") Refreshdata();
                });
                break;
        }
    }

    static void Notify_Arena() => ZORUR.NotifyMgr.Notify(NotifyType.NotityTip_Challenge_Arena, ZORUR.GameDataMgr.arenaData.NotifyArena());

    /// <summary>Who waits behind the lock, and where, is seen all the same, as if it were night there.</summary>
    void ShowLock(bool isOpen)
    {
        if (!isOpen) icon.SpriteName = Locked;
        person.Object.Active = !isOpen;
        (place.Color, person.Color, frame.Color) = isOpen ? (Color.White, Color.White, Color.White) : (dusk, dusk, greyed);
        (Info_txt.Color, Info_txt.OutlineColor) = isOpen ? (Color.White, rim) : (grey, Color.Black);
        (Open_txt.Text, Open_txt.Color) = isOpen ? (left, gold) : (GetOpenString(funId), red);
        (reward_lb.UsesGradient, reward_lb.Color) = (isOpen, isOpen ? Color.White : grey);
        (Reward_sp.Color, Reward_txt.Color) = isOpen ? (Color.White, Color.White) : (greyed, grey);
    }

    /// <summary>What a locked challenge waits for.</summary>
    public static string GetOpenString(Function function)
    {
        if (CfgMgr.Instance.GetFunctionCfg(function) is not { } row) return "";
        if (function == Function.DevilsIsland) return FunctionData.NeededStage;
        var conditions = new[] { (row.level, Texts.OpensAtLevel), (row.unionlv, Texts.OpensAtAllianceLevel), (row.VipLv, Texts.OpensAtVip) };
        return string.Join(Text(Texts.Or), conditions.Where(static it => it.Item1 > 0).Select(static it => Text(it.Item2, it.Item1)));
    }

    public override void OnDestroy()
    {
        listening.Clear();
        base.OnDestroy();
    }
}
