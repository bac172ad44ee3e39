namespace Bannerhall.Game.Tests;

/// <summary>What the player sets is there again after a new start: for everybody on the device, or for one role.</summary>
public sealed class SettingsJourneyTests : JourneyTest
{
    static readonly string[] switches = ["Button_sound_go", "Button_music_go", "Button_Power_go", "Button_Energy_go", "Button_GetPower_go",
        "Button_XiTongQiangHongBao_go"];

    string? taken;

    [Fact]
    public void Settings_outlive_the_game_and_a_role_keeps_its_own()
    {
        Enter("yunlan");
        var first = Mirror.ID;
        Mirror.WriteSystemSetData(GameSystermType.last_pass2_1, true);
        ZORUR.FaceCenter.OpenPlayerSystemSetFace();
        Tap("Button_low_go");
        foreach (var name in switches) Tap(name);
        game.StepFor(0.2);

        Restart();
        Until(() => Text("Label_cur_accounts_txt") == "yunlan" && Text("Label_area_name_txt") == "群英会");
        EnterCity();
        Assert.Equal((first, true), (Mirror.ID, Mirror.isLastPass2_1));
        CheckSettings();

        Restart();
        Until(() => Text("Label_area_name_txt") == "群英会");
        Tap("Input_change_sp");
        Enter("somebody else");
        Assert.NotEqual(first, Mirror.ID);
        Assert.False(StoredSettings.Has("last_pass2_1" + Mirror.ID));
        CheckSettings();
    }

    void Enter(string name)
    {
        Register(name, "three words");
        Until(() => !Shows("AccountObj"));
        EnterCity();
        Until(() => Shows("CreateRoleFace"));
        do Tap("ran_sp");
        while (Text("NameInput_txt") == taken);
        taken = Text("NameInput_txt");
        Tap("ok_btn");
        Until(() => !Shows("CreateRoleFace"));
    }

    void CheckSettings()
    {
        ZORUR.FaceCenter.OpenPlayerSystemSetFace();
        Until(() => Shows("PlayerSystemSetFace"));
        Assert.Equal((0, GameQuality.P_HD), (Mirror.gameQuatilly, ZAD.GameQutilyCtr.gameQuality));
        foreach (var name in switches) Assert.Equal("关", hand.Find(name)!.GetBelow<Label>()!.Text);
    }
}
