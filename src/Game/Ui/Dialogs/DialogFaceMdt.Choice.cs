namespace Bannerhall.Game;

// The toggle "don't ask again", and where each feature keeps the answer.
partial class DialogFaceMdt
{
    const int PetHatching = 66, StarArtifice = 124, CustomGift = 125;

    void ShowChoice(int functionId)
    {
        view.NoMoreTips_sp.Object.Active = true;
        switch (functionId)
        {
            case PetHatching:
                view.NoMoreTips_sp.SetQuietly(ZORUR.GameDataMgr.cardData.isJump500Gain);
                break;
            case StarArtifice:
                var state = StoredSettings.GetString(HeroData.ANIMAL_SOUL_STATE, "");
                if (state == "") StoredSettings.Set(HeroData.ANIMAL_SOUL_STATE, "1");
                else view.NoMoreTips_sp.SetQuietly(state == "1");
                break;
            case CustomGift:
                view.NoMoreTips_sp.SetQuietly(false);
                break;
        }
    }

    /// <summary>The stars keep either answer, and want to know at once whether it is to last.</summary>
    void RememberChoice()
    {
        if (Asked.functionID == StarArtifice) StoredSettings.Set(HeroData.ANIMAL_SOUL_STATE, view.NoMoreTips_sp.Value ? "1" : "0");
    }

    /// <summary>Where only a yes is worth keeping: who has said no must not pay with his next tap.</summary>
    void RememberYes()
    {
        var isTicked = view.NoMoreTips_sp.Value;
        switch (Asked.functionID)
        {
            case PetHatching: ZORUR.GameDataMgr.cardData.isJump500Gain = isTicked; break;
            case CustomGift: StoredSettings.Set(CustomMadeGiftData.CustomMadeGiftTipState, isTicked ? CustomMadeGiftData.BuysUnasked : 0); break;
        }
    }
}
