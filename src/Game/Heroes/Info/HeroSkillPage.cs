using static Bannerhall.Game.FLOAT_TEXT_ID;

namespace Bannerhall.Game;

/// <summary>The hero's skills: copper and a skill point raise one by a level.</summary>
[Template("UI/Heroes/HeroInfoFace", "Sprite_skill_go")]
public sealed partial class HeroSkillPage : HeroPage
{
    const int Points = 811, PointsAndTime = 805;
    const int GainsY = -200;
    const float SecondsBetweenGains = 0.15f;

    readonly List<HeroSkillRow> rows = [];
    readonly Queue<string> gains = [];
    uint gainsCall;

    /// <summary>When the next point comes back, in the server's seconds; 0 until the server has said it.</summary>
    double _skill_recTime;
    bool isAsking;
    (uint Points, int Seconds) shownPoints = (uint.MaxValue, 0);

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Button_buy_skillPoint_go.OnTap(OnClickRestSkillOperateBtn);
    }

    public override void Refresh()
    {
        (Panel_skill_pn.Depth, ui_jinengshengji01_ps.Depth) = (screen.View.depth + 1, screen.View.depth + 2);
        foreach (var row in rows) row.UpdateView();
        shownPoints = (uint.MaxValue, 0);
        RefreshSkillPointNum();
    }

    public override void HeroChanged()
    {
        var skills = Hero.GetShowSkillList().FindAll(static skill => skill.cfg?.type is 0 or 1 or 4 or 5);
        if (rows.Count > skills.Count)
        {
            ClearItemBase(rows, skills.Count);
            rows.RemoveRange(skills.Count, rows.Count - skills.Count);
        }
        while (rows.Count < skills.Count)
        {
            var row = AddRow<HeroSkillRow>(screen.View.Skill_item, Grid_skill_grd.Object);
            row.mTransform!.Object.Name = $"Skill_item{rows.Count}";
            rows.Add(row);
        }
        for (var i = 0; i < rows.Count; i++) rows[i].Init(Hero, skills[i]);
        Grid_skill_grd.Reposition();
        Panel_skill_pn.Get<ScrollView>()?.ResetPosition();
    }

    public override void Listen(EventListeners on)
    {
        on.Add(MsgHero.SkillTimeTold, () => (isAsking, _skill_recTime) = (false, ZAD.TimeMgr.serverTime + Player.SkillPointTime));
        on.Add(MsgHero.SkillLearned, LoadSkillWindow);
    }

    public override void Update() => RefreshSkillPointNum();

    public override void Left()
    {
        gains.Clear();
        BehaviourUtil.StopRoutine(gainsCall);
    }

    public override void Closed()
    {
        Left();
        (isAsking, _skill_recTime) = (false, 0);
    }

    /// <summary>The row of a skill, or something in it, for the tutorial.</summary>
    internal Transform? RowOf(uint skill, string path)
    {
        if (rows.FindLast(row => row.Skill.id == skill) is not { } row || path == "") return rows.FindLast(row => row.Skill.id == skill)?.mTransform;
        var found = row.mTransform!.Find(path);
        if (found == null) EDebug.LogError("新手引导--获取英雄技能的动态按钮路径---即param3错误");
        return found;
    }

    /// <summary>The points, and while some are missing the time until the next one. When it has run out the server is asked.</summary>
    void RefreshSkillPointNum()
    {
        var left = 0;
        if (Player.SkillPoint < Player.SkillPointMaxNum)
        {
            left = (int)Math.Max(0, _skill_recTime - ZAD.TimeMgr.serverTime);
            if (left == 0 && !isAsking)
            {
                isAsking = true;
                MsgHero.Instance.ReqSkillTime();
            }
        }
        if (shownPoints == (Player.SkillPoint, left)) return;
        shownPoints = (Player.SkillPoint, left);
        Label_skillnum_txt.Text = Player.SkillPoint < Player.SkillPointMaxNum
            ? Text(PointsAndTime, Player.SkillPoint, JSUtil.GetTime02(left)) : Text(Points, JSUtil.GetGreenTxt($"{Player.SkillPoint}"));
        Button_buy_skillPoint_go.Active = Player.SkillPoint == 0;
    }

    static void OnClickRestSkillOperateBtn()
    {
        if (Player.SkillPoint == 0) Player.IsSkillPointFulfil(99999);
        else Say(Texts.StillHasSkillPoints);
    }

    /// <summary>A skill has risen: its row sparkles, and what it has gained rises line by line.</summary>
    void LoadSkillWindow(string route, uint hero, uint id)
    {
        if (hero != Hero.id) return;
        if (Hero.GetSkillInfo(id) is not { } skill)
        {
            EDebug.Log("当前操作的技能对象为空_hero_skill_item.skill == null");
            return;
        }
        if (rows.Find(row => row.Skill.id == id) is { } raised)
        {
            raised.UpdateView();
            ui_jinengshengji01_ps.Transform.Position = raised.IconPosition;
            ui_jinengshengji01_ps.Object.Burst();
        }
        var isIdle = gains.Count == 0;
        foreach (var gain in SkillGains.Of(skill)) gains.Enqueue(gain);
        if (isIdle) gainsCall = BehaviourUtil.DelayCall(SecondsBetweenGains, PlayFloatAttribute);
    }

    void PlayFloatAttribute()
    {
        if (!gains.TryDequeue(out var gain)) return;
        ZAD.FloatTextMgr.FloatText(Float_skill_addAttribute, GainsY, [JSUtil.GetGreenTxt(gain)]);
        if (gains.Count > 0) gainsCall = BehaviourUtil.DelayCall(SecondsBetweenGains, PlayFloatAttribute);
    }
}
