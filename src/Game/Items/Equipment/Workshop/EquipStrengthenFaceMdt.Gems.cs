namespace Bannerhall.Game;

// The gems in a piece, and those of the bag that fit.
partial class EquipStrengthenFaceMdt
{
    const int GemColumns = 4, LeastGemCells = 16;

    readonly List<GemstoneIconItem> gemstoneIconItems = [];
    ListRows<GemstoneItem> bagGems;
    List<PropUnit> fitting = [];

    void InitGems()
    {
        const int Places = 6;
        for (var place = 1; place <= Places; place++)
        {
            gemstoneIconItems.Add(AddRow<GemstoneIconItem>(view.GemstoneIconItem, view.GemstonePos_go));
            gemstoneIconItems[^1].SetPos(place);
        }
        bagGems = new(view.Wrap_Gemstone_go, (cell, i) => cell.Init(i < fitting.Count ? (int)fitting[i].id : 0, EQUIP_GEMSTONE_TYPE.BAG));
        view.OnekeyGemstone_btn.OnTap(OnClickEquipOneKeyGemstone);
        view.ComposeGemstone_btn.OnTap(static () =>
        {
            Data.CurSeleteGemstoneID = 0;
            Screens.OpenGemstoneComposeFace();
        });
        view.GemstoneInfoFace_go.OnTap(OnClickGemstoneInfoFaceCompose);
        view.Gemstone_go.OnTap(static () => Say(Texts.AboutGemMaster));
        view.MasterBG_sp.OnTap(() =>
        {
            if (_curEquipUnit is { } piece && EquipData.isHaveGemMaster((int)piece.id, isTips: true)) Screens.OpenEquipGemMasterFace();
        });
    }

    /// <summary>The piece whose gems the bag shows: another one's begin at the top.</summary>
    EquipUnit? gemsOf;

    void UpdateEquipGemstonePanel(EquipUnit piece)
    {
        const int Master = 40876;
        SetLevel(Texts.Strengthening, piece.strengthenLv, Player.Level * 2);
        foreach (var place in gemstoneIconItems) place.Init(piece);
        var hasMaster = EquipData.isHaveGemMaster((int)piece.id, isTips: false);
        view.GemMasterLv_txt.Text = Text(Master, hasMaster ? piece.curGemMasterLv : 0);
        view.GemMasterInfo_txt.Text = hasMaster ? EquipData.GetGemMasterAtt(piece, EquipUnit.maxlv2DuanWei(piece)) : Text(Texts.None);
        fitting = Bag.GetGemstoneList(piece.gemstoneLimitType);
        bagGems.Show(GemstoneItem.Cells(fitting.Count, GemColumns, LeastGemCells), isKept: gemsOf == piece);
        gemsOf = piece;
    }

    void OnClickEquipOneKeyGemstone()
    {
        const int NoGems = 40840;
        if (isButtonCD || _curEquipUnit is not { } piece) return;
        if (fitting.Count == 0)
        {
            Say(NoGems);
            return;
        }
        SetButtonDisabled();
        MsgEquip.Instance.ReqEquipGemstoneOneKeyPut(piece.equipId);
    }

    /// <summary>Everything that the gems of the piece give.</summary>
    void OnClickGemstoneInfoFaceCompose()
    {
        if (_curEquipUnit is not { } piece) return;
        Screens.OpenShuXingJiaCheng(piece.attGemstoneList
            .Select(static line => new RuneAddAttribute { key = line.en_key, value = (int)line.fValue, isPer = line.isPer }));
    }

    void ClearGems()
    {
        bagGems.Clear();
        ItemBase.ClearItemBase(gemstoneIconItems);
        ItemBase.ClearItemBase(equipRefineItems);
        ItemBase.ClearItemBase(treasureCostItems);
    }
}
