namespace Bannerhall.Game;

// Money picked up on the way.
partial class CombatFaceMdt
{
    const float CountSeconds = 2, PulseSeconds = 0.3f, ShrinksAfter = 0.4f;

    float curCopperNum;

    void InitCopper()
    {
        var money = Stage.item_id == 0 ? null : CfgMgr.Instance.GetItemCfg(Stage.item_id);
        view.Gold_sp.Object.Active = money != null;
        if (money == null) return;
        view.Gold_sp.SpriteName = money.largeIcon;
        view.GoldNum_double_go.Active = Flow.Kind is CopperBattle && Levels.IsOpenDoubleRewardByCurCheck();
    }

    /// <summary>A coin flies from where it fell to the counter.</summary>
    public void OnAddCopper(float speed, int effect, Vector3 start, float amount)
    {
        var counter = view.Gold_sp.Transform;
        var seconds = speed > 0 ? Vector3.Distance(start, counter.Position) / speed : 0;
        BattleTexts.Float(FLOAT_TEXT_ID.Float_3d_drop_effect, 0, ZAD.CfgDataMgr.GeteffectCfg(effect)?.srcname, counter.LocalPosition, seconds, start);
        delayIdList.Add(BehaviourUtil.DelayCall(seconds, () => AddCopper(amount)));
    }

    void AddCopper(float amount)
    {
        if (view.mTransform.Alive() is null) return;
        view.GoldNum_txt.Object.GetOrAdd<RollNumber>().MoveTo(CountSeconds, curCopperNum, curCopperNum + amount);
        Pulse();
        curCopperNum += amount;
    }

    void Pulse()
    {
        var label = view.GoldNum_txt.Object;
        var tweens = label.GetAll<TweenScale>();
        while (tweens.Count < 2) tweens.Add(label.Add<TweenScale>());
        Play(tweens[0], Vector3.One, new Vector3(1.5f), 0);
        Play(tweens[1], new Vector3(1.5f), Vector3.One, ShrinksAfter);

        static void Play(TweenScale tween, Vector3 from, Vector3 to, float delay)
        {
            (tween.From, tween.To, tween.Duration, tween.Delay) = (from, to, PulseSeconds, delay);
            tween.Restart();
        }
    }
}
