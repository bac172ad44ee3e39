using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>A newcomer who does what the tutorial points at, and nothing else.</summary>
public sealed class TutorialJourneyTests : JourneyTest
{
    static GuideVO? Step => ZORUR.GuideMgr.guideVO;

    /// <summary>Waits for a step whose target has been lifted above the mask, and presses that.</summary>
    void Obey(int step)
    {
        Until(() => Step?.guideId == step && ZORUR.FaceCenter.guideFaceMdt is { isOpen: true } screen && screen.view.Buttonpos_go.Transform.ChildCount == 1);
        game.StepFor(0.4);
        Tap("GuideFace/Buttonpos_go/" + ZORUR.FaceCenter.guideFaceMdt!.view.Buttonpos_go.Transform.Child(0).Name);
    }

    void EnterAs(string name, params string[] prepared)
    {
        foreach (var line in prepared) Assert.True(DeveloperCommands.Run(server, name, "three words", line), line);
        Fill(name, "three words");
        Tap(prepared.Length > 0 ? "enter_sp" : "register_sp");
        Until(() => !IsShown("AccountObj") && hand.Text("Label_area_name_txt") == "群英会");
        EnterCity(isGuided: true);
    }

    [Fact]
    public void It_leads_a_newcomer_to_the_first_battle()
    {
        EnterAs("云岚");
        Until(() => IsShown("CreateRoleFace"));
        Tap("ok_btn");
        Obey(10010);
        Obey(10011);
        Obey(10012);
        Until(() => ZAD.SceneMgr.checkPoint is { id: 1001 });
        Until(() => server.World.Players.Get(server.Accounts.Find("云岚")!.Id).GuideGroups.Contains(1001));
    }

    [Fact]
    public void After_it_a_second_hero_is_called_and_lined_up()
    {
        EnterAs("云岚", "name 云岚", "stage 1001", "guide 999997", "guide 1001");
        Tap("Button_level_go");
        Obey(10020);
        Obey(10021);
        Obey(10022);
        Until(() => ZORUR.GameDataMgr.guideData.IsActivedGuideGroup(1002));
        Assert.Null(Step);
    }

    [Fact]
    public void Who_has_finished_it_is_left_alone()
    {
        EnterAs("云岚", "name 云岚", "guide 9998");
        game.StepFor(2);
        Assert.Null(Step);
        Assert.False(ZORUR.UIMgr.isOpenFace(PanelID.GuideFace));
    }
}
