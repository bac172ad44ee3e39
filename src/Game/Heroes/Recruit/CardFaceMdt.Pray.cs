namespace Bannerhall.Game;

// Praying for fate stones. The furnace turns before it gives them; a tap doesn't wait for it.
partial class CardFaceMdt
{
    const int FreePrayers = 16, PrayPrice = 18, PrayTenPrice = 19;
    const int CertainIn = 60021, Prayed = 60266, PrayerPool = 2, EveryTenth = 10;
    const int FurnaceSound = 253;
    const float Turning = 2;
    const uint FreePrayer = 0, PrayerForGold = 1;

    /// <summary>What the furnace will give.</summary>
    Action? burning;
    bool isPrayUpdateTime;
    int shownPraySeconds;

    bool IsPraying => FaceToggle == CardToggle.Pray;

    void InitPray()
    {
        view.PrayOne_btn.OnTap(PrayOne);
        view.PrayTen_btn.OnTap(PrayTen);
        view.PrayBox_go.OnTap(Open);
        view.JumpMingge_go.OnTap(ZORUR.FaceCenter.OpenMingGeFace);
        view.PrayPreview_go.OnTap(static () =>
        {
            Cards.previewType = PrayerPool;
            ZORUR.FaceCenter.OpenPrayPreviewFace();
        });
    }

    static void PrayOne()
    {
        if (Cards.IsPrayerFree) MsgMingGe.Instance.ReqqiFuYiCi(FreePrayer);
        else if (CanPay(PrayPrice)) MsgMingGe.Instance.ReqqiFuYiCi(PrayerForGold);
    }

    static void PrayTen()
    {
        if (CanPay(PrayTenPrice)) MsgMingGe.Instance.ReqqiFuShiCi();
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
        view.Obj_PublicUp_go.Active = view.Obj_PrayUp_go.Active = false;
        view.PrayBox_go.Active = true;
        ZAD.SoundMgr.PlaySound(FurnaceSound);
        After(Turning, Open);
    }

    void Open()
    {
        view.PrayBox_go.Active = false;
        var give = burning;
        burning = null;
        give?.Invoke();
    }

    void RefreshPray()
    {
        var (all, used) = (Setting(FreePrayers), (int)Cards.prayGetTimes);
        view.PrayFree_ny.Active = view.PrayOneFree_ny.Active = HeroInfoFaceMdt.IsOpen(MingGeData.Function) && Cards.PrayFreeRedHint();
        view.PrayInfo_txt.Text = Text(CertainIn, EveryTenth - Cards.prayInvevit);
        isPrayUpdateTime = used < all && Cards.prayTimeLeft > 0;
        view.PrayOneCost_sp.Object.Active = !Cards.IsPrayerFree;
        view.PrayOneCost_txt.Text = Cards.IsPrayerFree ? Text(Free) : $"{Setting(PrayPrice)}";
        view.PrayTenCost_txt.Text = $"{Setting(PrayTenPrice)}";
        shownPraySeconds = -1;
        if (isPrayUpdateTime) ShowPrayTimeLeft();
        else view.PrayFreeNum_txt.Text = used >= all ? Text(NoneLeft) : Text(FreeLeft, $"{all - used}/{all}");
        RefreshAgainBar();
    }

    void ShowPrayTimeLeft()
    {
        var seconds = (int)Cards.prayTimeLeft;
        if (seconds == shownPraySeconds) return;
        shownPraySeconds = seconds;
        view.PrayFreeNum_txt.Text = Text(FreeIn, JSUtil.GetTime(seconds));
    }
}
