namespace Bannerhall.Game;

/// <summary>What a change of the line-up did: new bonds, complete suits, master levels and attributes, one below the other.</summary>
[Template("UI/Float/Float_Team_Put")]
public sealed partial class Float_Team_Put : FloatTextUnit
{
    const string Suits = "BG_tex/Obj_Suit_go/";

    [At("BG_tex")]                                         Widget back;
    [At("BG_tex/Label_FateTile_sp")]                       Transform bondBlock;
    [At("BG_tex/Label_FateTile_sp/Label_FateName_txt")]    Label bond;
    [At("BG_tex/Obj_Suit_go")]                             Transform suitBlock;
    [At(Suits + "Sprite_fengge02_go")]                     Transform suitRule;
    [At(Suits + "Label_SuitTile01_txt")]                   Label suit1;
    [At(Suits + "Label_SuitTile01_txt/Label_Suit01A_txt")] Label suit1Left;
    [At(Suits + "Label_SuitTile01_txt/Label_Suit01B_txt")] Label suit1Right;
    [At(Suits + "Label_SuitTile02_txt")]                   Label suit2;
    [At(Suits + "Label_SuitTile02_txt/Label_Suit02A_txt")] Label suit2Left;
    [At(Suits + "Label_SuitTile02_txt/Label_Suit02B_txt")] Label suit2Right;
    [At("BG_tex/Obj_master_go")]                           Transform masterBlock;
    [At("BG_tex/Obj_master_go/Label_Strengtile_txt")]      Label strengthMaster;
    [At("BG_tex/Obj_master_go/Label_Refinetile_txt")]      Label refineMaster;
    [At("BG_tex/Obj_master_go/Sprite_fengge03_go")]        Transform masterRule;
    [At("BG_tex/Label_Att_txt")]                           Label attributes;

    /// <summary>Where the next block goes.</summary>
    int YPos;

    public override int FloatID => (int)FLOAT_TEXT_ID.Float_Team_Put;

    public override void Init()
    {
        MoveScale(1, 1, 1.2f);
        MoveAlpha(1, 0, 0.8f, 1.6f, Death);
    }

    /// <summary>Attributes, strengthening master, -, refining master, -, suit, its values, bonds, their effects, second suit, its values.</summary>
    public override void SetFile(object?[] args)
    {
        if (args.Length != 11) EDebug.LogError("Float_Team_Put弹字参数有误");
        var texts = Array.ConvertAll(args, static arg => arg?.ToString() ?? "");
        ResetToBeginning();
        ShowBonds(texts[7], texts[8]);
        ShowSuits(texts[5], texts[6], texts[9], texts[10]);
        ShowMasters(texts[1], texts[3]);
        ShowAttributes(texts[0]);
        SizeBack();
        Play();
    }

    void ShowBonds(string names, string effects)
    {
        bondBlock.Object.Active = names != "" && effects != "";
        YPos = bondBlock.Object.Active ? -160 : -5;
        if (!bondBlock.Object.Active) return;
        bond.Text = $"[FBCD0DFF]{names}[-]  [00FF00FF]{effects}[-]";
        PutAt(bondBlock, -70);
    }

    void ShowSuits(string first, string firstValues, string second, string secondValues)
    {
        suitBlock.Object.Active = first != "" && firstValues != "";
        if (!suitBlock.Object.Active) return;
        PutAt(suitBlock, YPos);
        suit1.Text = first;
        ValueSlots.Fill(firstValues, suit1Left, suit1Right);

        var hasSecond = second != "" && secondValues != "";
        suit2.Object.Active = hasSecond;
        if (hasSecond)
        {
            suit2.Text = second;
            ValueSlots.Fill(secondValues, suit2Left, suit2Right);
        }
        var height = hasSecond ? 230 : 140;
        PutAt(suitRule, -height);
        YPos -= height;
    }

    void ShowMasters(string strengthening, string refining)
    {
        masterBlock.Object.Active = strengthening != "" || refining != "";
        if (!masterBlock.Object.Active) return;
        PutAt(masterBlock, YPos);
        strengthMaster.Text = strengthening != "" ? strengthening : refining;
        refineMaster.Text = strengthening != "" ? refining : "";
        var isBoth = refineMaster.Text != "";
        PutAt(masterRule, isBoth ? -120 : -60);
        YPos -= isBoth ? 110 : 55;
    }

    void ShowAttributes(string gains)
    {
        masterRule.Object.Active = gains != "";
        if (gains == "")
        {
            PutAt(masterBlock, -36);
            attributes.Text = "";
            PutAt(attributes.Transform, YPos);
            return;
        }
        if (YPos == -5) YPos = 0;
        attributes.Text = gains.EndsWith('\n') ? gains[..^1] : gains;
        PutAt(attributes.Transform, YPos - 30);
    }

    void SizeBack()
    {
        var height = attributes.Height - (int)attributes.Transform.LocalPosition.Y + 35;
        back.Height = height;
        PutAt(back.Transform, height / 2);
        if (YPos == 0) PutAt(attributes.Transform, attributes.Height / 2 - height / 2);
    }

    static void PutAt(Transform block, float y) => block.LocalPosition = new Vector3(block.LocalPosition.X, y, 0);
}
