namespace Bannerhall.Game;

// How pets are named and framed.
partial class PetsData
{
    static readonly (Color Top, Color Bottom) best = (new(1, 1, 0), new(1, 0, 0));

    /// <summary>Shows a grade on the first sprite; the second one rests.</summary>
    public static void SetGrade(Sprite? grade1, Sprite? grade2, int intel)
    {
        if (grade2 != null) grade2.Object.Active = false;
        if (grade1 == null) return;
        grade1.Object.Active = true;
        grade1.SpriteName = intel switch { 1 => "a", 2 => "s", 3 => "s+", 4 => "ss", 5 => "SSS", _ => grade1.SpriteName };
        grade1.SizeToPicture();
    }

    /// <summary>A name in the colour of its quality, with what training has added.</summary>
    public static string GetPetName(string name, int quatily, int trainLv)
    {
        var text = trainLv == 0 ? name : $"{name}+{trainLv}";
        return quatily switch
        {
            1 => JSUtil.GetBlueTxt(text),
            2 => JSUtil.GetPurpleTxt(text),
            3 => JSUtil.GetOrangeTxt(text),
            4 => JSUtil.GetRedTxt(text),
            5 => JSUtil.GetSuperOrangeTxt(text),
            _ => "",
        };
    }

    public static void SetPetName(Label uiLabel, string name, int quatily, int trainLv)
    {
        uiLabel.Text = GetPetName(name, quatily, trainLv);
        if (quatily is < 1 or > 5) return;
        uiLabel.UsesGradient = quatily == 5;
        if (uiLabel.UsesGradient) (uiLabel.GradientTop, uiLabel.GradientBottom) = best;
    }

    public static string GetIconBasemap(int quatily) => quatily switch
    {
        1 => "jianbiandiban_lanse", 2 => "jianbiandiban_zise", 3 => "jianbiandiban_chengse", 4 => "jianbiandiban_hongse", 5 => "jianbiandiban_caise", _ => "",
    };

    public static string GetIconOuterfram(int quatily) => quatily switch
    {
        1 => "tubiaowaikuang_lan", 2 => "tubiaowaikuang_zi", 3 => "tubiaowaikuang_cheng", 4 or 5 => "tubiaowaikuang_hong", _ => "",
    };

    /// <summary>The mark of a pet that follows a hero.</summary>
    public static string GetPetState(PET_STATE state) => state == PET_STATE.PS_FIGHTING ? "zhuangtai_yishangzhe" : "";
}
