namespace Bannerhall.Game;

// Praying for fate stones. The furnace turns before it gives them; a tap doesn't wait for it.
partial class CardFaceMdt
{
    const int CertainIn = 60021, Prayed = 60266, OnceMore = 40310, TenMore = 40311, PaidAfterFree = 40312, FreeEachHalfHour = 40321, EveryTenth = 10;
    const int FurnaceSound = 253;
    const float Turning = 2, LidFlies = 1.6f;
    const string Furnace = "mingshilu", Warm = "q_ui/lu_wen", Burning = "q_ui_zhanbu";
    const uint FreePrayer = 0, PrayerForGold = 1;

    /// <summary>What the furnace will give, and the call that takes it out.</summary>
    Action? burning;
    uint delayID;
    Statue furnace = null!;
    bool isPrayUpdateTime;

    /// <summary>Free prayers come half an hour apart.</summary>
    readonly FreeAtFirst onePrayer = new(PaidAfterFree);

    bool IsPraying => FaceToggle == CardToggle.Pray;

    void InitPray()
    {
        furnace = new Statue(view.Texture_furnace_fbx, view.furnace_go) { Tilt = 12 };
        furnace.Stand(0.62f, 0);
        view.PrayOne_btn.OnTapOnce(() => IfPriceIsKnown(PrayOne));
        view.PrayTen_btn.OnTapOnce(PrayTen);
        view.PrayAgain_btn.OnTapOnce(PrayAgain);
        view.PraySure_btn.OnTap(ShowTab);
        view.PrayBox_go.OnTapToGoOn(SkipFurnace);
        view.JumpMingge_go.OnTap(() =>
        {
            if (!HasJustDrawn) Screens.OpenMingGeFace();      // there he would not see what his prayer brings
        });
        view.PrayPreview_go.OnTap(() => Preview(PrayerPool, Screens.OpenPrayPreviewFace));
    }

    void PrayAgain()
    {
        if (HasJustDrawn) return;
        if (isTen) Again(PrayTen);
        else IfPriceIsKnown(() => Again(PrayOne));
    }

    void IfPriceIsKnown(Action pray)
    {
        if (!IsDrawing) onePrayer.Tap(Cards.IsPrayerFree, Setting(Config.pray_cost), pray);
    }

    void PrayOne()
    {
        if (IsDrawing) return;
        clickTime = drawTime = Now;
        if (Cards.IsPrayerFree) MsgMingGe.Instance.ReqqiFuYiCi(FreePrayer);
        else if (CanPay(Config.pray_cost)) MsgMingGe.Instance.ReqqiFuYiCi(PrayerForGold);
    }

    void PrayTen()
    {
        if (IsDrawing || !CanPay(Config.pray_cost_ten)) return;
        MsgMingGe.Instance.ReqqiFuShiCi();
        clickTime = drawTime = Now;
    }

    /// <summary>The furnace stands on its own page, and makes room for what it has given.</summary>
    void ShowFurnace(bool isShown)
    {
        view.Ani_go.Active = isShown;
        if (!isShown)
        {
            furnace.Hide();
            return;
        }
        furnace.Show(Furnace);
        furnace.Play("idle");
        view.fire_go.Show(Warm);
    }

    void Burn(Action give)
    {
        // Who prays again has seen the furnace.
        if (isCanBackUp)
        {
            give();
            return;
        }
        burning = give;
        isCanClose = false;
        view.Obj_PublicUp_go.Active = view.Obj_PrayUp_go.Active = view.PrayOneCost_txt.Object.Active = false;
        view.PrayBox_go.Active = true;
        foreach (var ring in (Sprite[])[view.Outside_sp, view.Middle_sp]) ring.Get<TweenRotation>()!.Restart();
        view.fire_go.Show(Burning);
        furnace.Play("run");
        Then(LidFlies, () => furnace.Play("death"));
        ZAD.SoundMgr.PlaySound(FurnaceSound);
        BehaviourUtil.StopRoutine(delayID);      // of a prayer that was sent just before
        delayID = BehaviourUtil.DelayCall(Turning, Open);
    }

    void SkipFurnace()
    {
        ZAD.SoundMgr.StopSoundByID(FurnaceSound);
        BehaviourUtil.StopRoutine(delayID);
        Open();
    }

    void Open()
    {
        clickTime = Now;      // the tap that has skipped the furnace may have a second one
        view.PrayBox_go.Active = false;
        var give = burning;
        burning = null;
        give?.Invoke();
    }

    void RefreshPray()
    {
        var (all, used) = (Setting(Config.pray_free), (int)Cards.prayGetTimes);
        view.PrayFree_ny.Active = view.PrayOneFree_ny.Active = IsOpen(Function.FateStones) && Cards.PrayFreeRedHint();
        view.PrayInfo_txt.Text = Text(CertainIn, EveryTenth - Cards.prayInvevit);
        isPrayUpdateTime = used < all && Cards.prayTimeLeft > 0;
        view.PrayOneCost_sp.Object.Active = !Cards.IsPrayerFree;
        view.PrayOneCost_txt.Text = Cards.IsPrayerFree ? Text(Free) : $"{Setting(Config.pray_cost)}";
        view.PrayTenCost_txt.Text = $"{Setting(Config.pray_cost_ten)}";
        shownSeconds = -1;
        if (isPrayUpdateTime) CountDown(Cards.prayTimeLeft, view.PrayFreeNum_txt, RefreshPray);
        else view.PrayFreeNum_txt.Text = used >= all ? Text(NoneLeft) : Text(FreeEachHalfHour, $"{all - used}/{all}");

        // After ten prayers the left button offers ten more.
        view.PrayAgain_txt.Text = Text(isTen ? TenMore : OnceMore);
        view.PrayFreeNum_txt.Object.Active = !isTen;
        if (!isTen) return;
        view.PrayOneCost_sp.Object.Active = true;
        view.PrayOneCost_txt.Text = view.PrayTenCost_txt.Text;
    }
}
