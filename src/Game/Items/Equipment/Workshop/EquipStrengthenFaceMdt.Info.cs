namespace Bannerhall.Game;

// The first page tells everything about a piece: a section for each of its sides, of which only those it has are there.
partial class EquipStrengthenFaceMdt
{
    const int Awakened = 40643;

    readonly List<InfoSection> sections = [];
    InstanceIconItem[] suitIcons = [];

    void SetInfo(EquipUnit piece)
    {
        SetLevel(Texts.Strengthening, piece.strengthenLv, piece.IsTreasure ? EquipData.baowuStrengMaxLv : Player.Level * 2);
        var (count, y) = (0, 0f);
        Add(Text(Texts.Strengthening), $"{piece.strengthenLv}", piece.attStrengList);
        Add(Text(Texts.Refining), $"{piece.refineLv}", piece.attRefineList);
        ShowSuit(piece, ref y);
        var awakening = EquipData.GetAwakenAtt(piece);
        if (awakening[0] != "") AddTexts(Text(Awakened), $"{piece.GetAwakenLevel}", awakening[0].TrimEnd('\n'), awakening[1].TrimEnd('\n'));
        if (piece.isHaveUpstars()) Add(Text(Starred), $"{piece.starsLv}", piece.attUpstarsList);
        Add(Text(Texts.Gems), "", piece.attGemstoneList);
        for (var i = count; i < sections.Count; i++) sections[i].mTransform!.Object.Active = false;

        void Add(string title, string level, List<EquipAtt> lines)
        {
            if (lines.Count > 0)
                AddTexts(title, level, string.Join('\n', lines.Select(static line => line.key)), string.Join('\n', lines.Select(static line => line.value)));
        }

        void AddTexts(string title, string level, string keys, string values)
        {
            if (count == sections.Count) sections.Add(AddRow<InfoSection>(view.InfoSection, view.info_go));
            y -= sections[count++].Show(y, title, level, keys, values);
        }
    }

    /// <summary>The four pieces of the suit, of which those that the wearer has are bright, and what they give together.</summary>
    void ShowSuit(EquipUnit piece, ref float y)
    {
        const float Height = 420;
        var suit = piece.SuitArr;
        view.Obj_taozhuang_go.Active = suit != null;
        if (suit == null) return;
        if (suitIcons.Length == 0)
            suitIcons = [.. view.Grid_taozhuang_grd.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_equip))];
        view.Obj_taozhuang_go.Transform.LocalPosition = new Vector3(0, y, 0);
        y -= Height;
        view.suit_name_txt.Text = CfgMgr.Instance.GetEquipSuitCfg(piece.SuitId)?.suitName ?? "";
        view.Label_tz_tile_txt.Text = IsOwned ? Data.getSuitAttStrTile(piece.equipId) : EquipData.getSuitAttStrTileAndNo();
        view.Label_taozhuang_txt.Text = IsOwned ? Data.getSuitAttStrAndActive(piece.equipId) : EquipData.getSuitAttStr(piece);
        foreach (var (place, slot) in suitIcons.Index())
        {
            var isWorn = !IsOwned || Data.isSuitByType(piece.equipId, (EQUIP_TYPE)place);
            slot.SetIconType((uint)suit[place], (UI_Icon _) => slot.EquipIcon!.SetIconColor(isWorn));
        }
    }

    void ClearInfo()
    {
        ItemBase.ClearItemBase(sections);
        foreach (var slot in suitIcons) slot.OnDestroy();
        suitIcons = [];
    }
}

/// <summary>One side of a piece: a caption with its level, and two columns below.</summary>
[Template("UI/EquipUI/EquipStrengthenFace", "InfoSection")]
public sealed partial class InfoSection : ItemBase
{
    const float Head = 84, Line = 45, Gap = 26;

    /// <returns>Its height.</returns>
    public float Show(float y, string title, string level, string keys, string values)
    {
        mTransform!.Object.Active = true;
        mTransform.LocalPosition = new Vector3(0, y, 0);
        (title_txt.Text, level_txt.Text, key_txt.Text, value_txt.Text) = (title, level, keys, values);
        return Head + Line * (keys.Count(static letter => letter == '\n') + 1) + Gap;
    }
}
