using static Bannerhall.Game.GodEquipFaceMdt.GodEquipRefineType;

namespace Bannerhall.Game;

// Refining: every attempt changes all attributes a little, for better or worse, and the player keeps the result or drops it.
partial class GodEquipFaceMdt
{
    const int Keep = 40726, RefineOnce = 40716, RefineTenTimes = 40717, AllAtLimit = 40732, GradeAtLimit = 40733;

    /// <summary>By the index of their attributes.</summary>
    readonly List<GodEquipRefineItem> refineItemList = [];

    /// <summary>The places of the rows, from the top.</summary>
    Vector3[] refinePlaces = [];

    /// <summary>Stays chosen while the game runs.</summary>
    GodEquipRefineType refineType;

    uint RefineMaterial => (uint)Weapons.refineNeedProp[(int)refineType];
    int RefinePrice => Weapons.refineNeedPropNum[(int)refineType];
    bool IsAllRefined => godEquipUnit.refineAttCurMax >= godEquipUnit.refineAttAllMax;

    void InitRefining()
    {
        refineItemList.AddRange(ItemBase.Rows<GodEquipRefineItem>(view.RefineAtt_pn.Object).Take(GodEquipRefineUnit.Count));
        refinePlaces = [.. refineItemList.Select(static row => row.mTransform!.LocalPosition)];
        view.RefineNormal_btn.OnTap(() => Choose(Normal));
        view.RefineHigh_btn.OnTap(() => Choose(High));
        view.RefineSuper_btn.OnTap(() => Choose(Super));
        view.RefineOne_btn.OnTap(RefineOneClick);
        view.RefineTen_btn.OnTap(RefineTenClick);
    }

    /// <summary>Each answer gives the two buttons another meaning.</summary>
    void ListenToRefining()
    {
        While(open: MsgGodEquip.Refined, RestButtons);
        While(open: MsgGodEquip.RefiningKept, RestButtons);
        WhenRefused<Request10407>(RestButtons);
        WhenRefused<Request10409>(RestButtons);
    }

    void ToggleRefine()
    {
        if (!isHaveHero || !isAwaken)
        {
            Say(isHaveHero ? NotAwakened : NoHero);
            return;
        }
        foreach (var row in refineItemList) row.hideEffect();
        view.RefineEffect01_go.Active = false;
        SetToggleActive(GodEquipFaceToggle.Refine);
        view.RefineAtt_pn.Get<ScrollView>()?.ResetPosition();
        UpdateRefinePanel();
    }

    void UpdateRefinePanel()
    {
        godEquipUnit.SetRefineAttListSort();
        UpdatePublicPanel();
        UpdateRefineBtn();
        view.RefineName_txt.Text = godEquipUnit.fullName;
        for (var i = 0; i < refineItemList.Count; i++)
        {
            var entry = godEquipUnit.refineAttList[i];
            var row = refineItemList[entry.index];
            row.Init(entry);
            row.mTransform!.LocalPosition = refinePlaces[i];
        }
        var isPending = godEquipUnit.isRefine;
        view.RefineOne_txt.Text = Text(isPending ? Texts.DialogCancel : RefineOnce);
        view.RefineTen_txt.Text = Text(isPending ? Keep : RefineTenTimes);
        view.RefineSureEffet_go.Active = isPending;
        // What is only better can only be kept.
        JSUtil.SetButtonState(view.RefineOne_btn.Object, !isPending || godEquipUnit.refineAttList.Exists(static entry => entry.refineAddValue < 0));
        view.Refine_sp.FillAmount = Share(godEquipUnit.refineAttCurMax, godEquipUnit.refineAttAllMax);
    }

    void Choose(GodEquipRefineType grade)
    {
        refineType = grade;
        UpdateRefineBtn();
    }

    void UpdateRefineBtn()
    {
        view.RefineNormalCheck_sp.Object.Active = refineType == Normal;
        view.RefineHighCheck_sp.Object.Active = refineType == High;
        view.RefineSuperCheck_sp.Object.Active = refineType == Super;
        view.RefineProp_sp.SpriteName = Bag.GetPropUnitInCfg(RefineMaterial, 0).Icon;
        view.RefinePropNum_txt.Text = $"{RefinePrice}/{Bag.GetPropUnitCount(RefineMaterial)}";
    }

    void RefineOneClick()
    {
        if (AreButtonsResting) return;
        if (IsAllRefined) Say(AllAtLimit);
        else if (!godEquipUnit.isRefine) Try(times: 1);
        else
        {
            godEquipUnit.DropRefining();
            MsgGodEquip.Instance.ReqRefineInfo(godEquipUnit.heroID, isDropped: true);
            UpdateRefinePanel();
            RestButtons();
        }
    }

    void RefineTenClick()
    {
        if (AreButtonsResting) return;
        if (IsAllRefined) Say(AllAtLimit);
        else if (godEquipUnit.isRefine)
        {
            RestButtonsUntilAnswered();
            MsgGodEquip.Instance.ReqRefineSure(godEquipUnit.heroID);
        }
        else Try(times: 10);
    }

    void Try(int times)
    {
        if (!godEquipUnit.CanGain((int)refineType))
        {
            Say(GradeAtLimit);
            return;
        }
        if (!Weapons.CanPayRefining((int)refineType, times))
        {
            ShowSources(RefineMaterial);
            return;
        }
        RestButtonsUntilAnswered();
        MsgGodEquip.Instance.ReqRefine((uint)refineType + 1, godEquipUnit.heroID, (uint)times);
    }

    void RefineSureBack()
    {
        Play(view.RefineEffect01_go);
        foreach (var entry in godEquipUnit.refineAttList)
            if (entry.refineAddValue != GodEquipRefineUnit.NoChange) refineItemList[entry.index].playEffect(entry.refineAddValue >= 0);
        godEquipUnit.DropRefining();
        UpdatePanel();
    }
}

/// <summary>One attribute of the weapon: how far it is refined, and what the last attempt would change.</summary>
[Template("UI/GodEquip/GodEquipFace", "row_txt")]
public sealed partial class GodEquipRefineItem : ItemBase
{
    [At(".")] Label attname;
    [At] SceneObject EffectRed, EffectGreen, EffectZero, RefineEffectAdd, RefineEffectRed;
    [At("EffectFull")] TweenAlpha fullTa;

    public void Init(GodEquipRefineUnit unit)
    {
        attname.Text = unit.attName;
        Value.Text = $"{unit.Format(unit.refineAttValue)}/{unit.Format(unit.refineAttMax)}";
        BarValue.FillAmount = unit.refineAttMax == 0 ? 0 : (float)unit.refineAttValue / unit.refineAttMax;
        var isFull = unit.refineAttValue >= unit.refineAttMax;
        fullTa.Object.Active = isFull;
        if (isFull) fullTa.Restart();

        var change = unit.refineAddValue;
        var isPending = change != GodEquipRefineUnit.NoChange;
        EffectRed.Active = isPending && change < 0;
        EffectGreen.Active = isPending && change > 0;
        EffectZero.Active = change == 0;
        AddValue.Text = !isPending ? "" : change < 0
            ? $"[ff0000]{unit.Format(change)}[-]"
            : change == 0 ? "[00ff00]+0[-]" : $"[00ff00]+{unit.Format(change)}[-]";
    }

    /// <summary>A light runs over the row: green when the attribute has become better.</summary>
    public void playEffect(bool isAdd)
    {
        hideEffect();
        foreach (var tween in (isAdd ? RefineEffectAdd : RefineEffectRed).GetAll<Tween>()) tween.Restart();
    }

    public void hideEffect()
    {
        foreach (var effect in new[] { RefineEffectAdd, RefineEffectRed })
            foreach (var tween in effect.GetAll<Tween>())
            {
                tween.ResetToBeginning();
                tween.Enabled = false;
            }
    }
}
