using static Bannerhall.Game.FunctionEntranceType;

namespace Bannerhall.Game.Tests;

public sealed class NewFunctionTests : CityTest
{
    static MainUIFunctionData Functions => ZORUR.GameDataMgr.mainUIFunctionData;

    [Fact]
    public void A_function_is_held_back_until_its_level_even_when_something_else_opens_it()
    {
        Mirror.Level = 10;
        Functions.InitUnOpenFunction();
        var alliance = CfgMgr.Instance.GetFunctionCfg(Function.Alliance)!;
        Assert.Equal(16, alliance.level);
        alliance.level = 0;      // open for everybody by now
        Assert.False(Functions.IsOpeningOfFuntion(Function.Alliance));
        alliance.level = 16;
        Mirror.Level = 16;
        Assert.True(Functions.IsOpeningOfFuntion(Function.Alliance));
    }

    [Fact]
    public void A_rise_of_several_levels_brings_its_functions_last_row_first()
    {
        Mirror.Level = 10;
        Functions.InitUnOpenFunction();
        Mirror.Level = 16;
        List<int> came = [];
        while (Functions.TopFuntionUnit() is { } unit) came.Add(unit.id);
        Assert.Equal([124, 11, 8, 2], came);

        ZORUR.GameDataMgr.mainUIFunctionData = new();
        Functions.InitUnOpenFunction();
        Assert.False(Functions.unOpenFunctionDic.ContainsKey(11));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(6, 7)]
    [InlineData(33, 34)]      // nobody is a newcomer every month
    public void A_role_grows_older_day_by_day(int days, int expected)
    {
        Mirror.CreateRoleTime = (uint)ZAD.TimeMgr.serverTime - (uint)days * 86400;
        Assert.Equal(expected, MainUIFunctionData.DaysSinceCreation);
    }

    [Fact]
    public void Activities_that_ran_before_the_sign_in_are_no_news()
    {
        Push();
        Assert.False(Functions.IsHaveOpenFuntion);
        Push();
        Assert.Equal((38, FunctionUnit.Activity), (Functions.openList.Single().id, Functions.openList.Single().type));

        static void Push()
        {
            object begun = new Push12602.ActivityInfo[] { new() { activityID = 38 }, new() { activityID = 20 } };
            ZEventCenter.DispatchEvent(new ZEvent("EV_HUODONG_ADD", begun));
        }
    }

    [Fact]
    public void New_functions_enter_one_after_another()
    {
        Mirror.Level = 15;
        Open();
        Assert.False(Slot(FET_Shili).IsOpening);
        Mirror.Level = 16;      // the alliance and its hall share a button
        game.StepFor(0.1);
        Assert.True(Shows("FunctionOpenTipUI_go"));
        Assert.False(Slot(FET_Shili).IsOpening);
        game.StepFor(2.8);
        Assert.True(Slot(FET_Shili).IsOpening);
        Until(() => !Functions.IsHaveOpenFuntion);
        game.StepFor(3);
        Assert.False(Shows("FunctionOpenTipUI_go"));
        Assert.Null(hand.Tap("Button_union_go"));
    }

    [Fact]
    public void Each_of_them_flies_to_its_button()
    {
        Mirror.Level = 10;
        Open();
        Mirror.Level = 16;
        List<string> icons = [];
        var (last, farthest) = (Vector3.Zero, 0f);
        for (var left = 20.0; left > 0; left -= 1 / 30.0)
        {
            game.Step(1 / 30.0);
            if (hand.Find("FunctionOpenTipUI_go/Obj_move") is not { } icon) continue;
            var at = icon.Transform.LocalPosition;
            if (at != Vector3.Zero) farthest = MathF.Max(farthest, Vector3.Distance(last, at));
            if (last == Vector3.Zero && at != last) icons.Add(icon.Find("Sprite_icon")!.Get<Sprite>()!.SpriteName);
            last = at;
        }
        Assert.True(icons.Count > 1, string.Join(' ', icons));
        Assert.InRange(farthest, 1, 200);      // pixels in one frame
    }

    [Fact]
    public void A_button_that_stays_hidden_gets_no_entrance()
    {
        CfgMgr.Instance.GetFunctionCfg(Function.FirstRecharge)!.isBeginUI = true;
        Mirror.Level = 7;
        Open();
        Mirror.Level = 8;      // nothing is left of the first recharge's gifts
        Assert.True(Functions.IsHaveOpenFuntion);
        Until(() =>
        {
            Assert.False(Slot(FET_FirstRecharge).IsOpening);
            return !City.IsPresenting;
        });
    }

    [Fact]
    public void What_opens_beside_such_a_button_shows_at_once()
    {
        Mirror.Level = 14;
        Open();
        Assert.False(City.view.Button_achievement_go.Active);
        Mirror.Level = 15;      // brings the quiz, too, which has no button before it begins
        Until(() => !City.IsPresenting);
        Assert.True(City.view.Button_achievement_go.Active);
    }

    [Fact]
    public void An_entrance_that_was_cut_short_leaves_its_button_for_the_next_opening()
    {
        Mirror.Level = 15;
        Open();
        Mirror.Level = 16;
        game.StepFor(0.5);
        ZORUR.FaceCenter.CloseMainFace();
        Until(() => !City.isOpen);
        Open();
        Until(() => !Functions.IsHaveOpenFuntion);
        game.StepFor(3);
        Assert.True(Slot(FET_Shili).IsOpening);
    }

    [Theory]
    [InlineData(5, "6级开启")]
    [InlineData(6, "12级开启")]
    [InlineData(99, null)]
    public void The_next_function_is_announced(uint level, string? text)
    {
        Mirror.Level = level;
        Open();
        Assert.Equal(text, Text("jijiangkaifang_txt"));
        ZhanDuiShengJiFaceMdt.Left.Raise();
        Assert.Equal(text, Text("jijiangkaifang_txt"));
    }
}
