using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The members of an alliance, its offices and what they may do.</summary>
sealed class Offices : Feature
{
    const int Refused = 18;      // a letter of "mail"
    const uint Expelled = 3, MadeElder = 4, NoElder = 5, MadeLeader = 6, NoticeChanged = 10;      // rows of "union_event"

    public override void BeginDay(Player player) => player.Union.IsAwarded = false;

    [Route]
    Response12189 Show(Request12189 ask, Player player)
    {
        var (own, now) = (player.OwnAlliance(World), Now);
        return new()
        {
            unionID = own.Id, unionName = own.Name, banner = own.Banner, unionExp = own.Exp, unionLv = own.Level, unionNum = (uint)own.Members.Count,
            announcement = own.Notice,
            unionRank = (uint)World.Shared<Alliances>().Ranked(World).IndexOf(own) + 1, qqGroupID = own.Contact, wechatID = "", groupId = own.VoiceGroup,
            memberInfoList = [.. own.Members.Select(member =>
            {
                var (id, place) = member;
                var shown = Person.Of(id, World);
                return new Response12189.UnionMemberInfo
                {
                    roleID = id, roleName = shown.name, icon = shown.icon, lv = shown.lv, vipLv = shown.vipLv, power = shown.power, position = place.Office,
                    contribute = place.Contribution,
                    loginTime = (uint)(now - (shown.online == 1 ? 0 : shown.lastLogin)),
                };
            })],
        };
    }

    [Route]
    Response12203 ListApplicants(Request12203 ask, Player player) => ApplicantsOf(Allowed(player, static row => row.agreeApply), World);

    static Response12203 ApplicantsOf(Alliance alliance, World world) => new()
    {
        enterType = alliance.EnterType, enterLv = alliance.EnterLevel,
        applyInfoList = [.. alliance.Applicants.Select(id => Person.Of(id, world)).Select(static shown => new Response12203.ApplyMemberInfo
        {
            roleID = shown.roleID, roleName = shown.name, icon = shown.icon, lv = shown.lv, vipLv = shown.vipLv, power = shown.power,
        })],
    };

    /// <summary>Somebody has applied, thought better of it or was answered: those who may answer hear of it wherever they are.</summary>
    public static void TellApplicants(Alliance alliance, World world)
    {
        foreach (var officer in alliance.Here(world).Where(player => RightsOf(player, alliance, world)?.agreeApply == 1))
            officer.Push(ApplicantsOf(alliance, world));
    }

    [Route]
    void Accept(Request12201 ask, Player player)
    {
        var own = Allowed(player, static row => row.agreeApply);
        Refuse.Unless(own.HasRoom(World), Code.AllianceFull);
        Refuse.Unless(own.Applicants.Remove(ask.applyRoleID), Code.NoApplication);
        AllianceLife.TakeIn(ask.applyRoleID, own, World);
        TellApplicants(own, World);
    }

    [Route]
    void Reject(Request12205 ask, Player player) => Refuse.Unless(Reject(Allowed(player, static row => row.refuseApply), ask.applyRoleID), Code.NoApplication);

    [Route]
    void RejectAll(Request12207 ask, Player player)
    {
        var own = Allowed(player, static row => row.refuseApply);
        foreach (var id in own.Applicants.ToList()) Reject(own, id);
    }

    [Route]
    void SetRule(Request12199 ask, Player player)
    {
        var own = Allowed(player, static row => row.applySettings);
        Refuse.If(ask.enterType > Membership.Closed || ask.enterLv > World.Tables.All<JSCLeadUpgradeCfg>().Count, Code.BadRequest);
        (own.EnterType, own.EnterLevel) = (ask.enterType, ask.enterLv);
    }

    [Route]
    void SetNotice(Request12195 ask, Player player)
    {
        var own = Allowed(player, static row => row.changeAnnouncement);
        own.Notice = Checked(ask.announcement, AllianceRules.LongestNotice);
        own.Note(NoticeChanged, player.Id, World);
    }

    [Route]
    void SetContact(Request12261 ask, Player player) =>
        Allowed(player, static row => row.Set_wechat).Contact = Checked(ask.chatID, AllianceRules.LongestContact);

    [Route]
    void HandOver(Request12209 ask, Player player)
    {
        var own = Allowed(player, static row => row.assignmentMaster);
        var other = Other(ask.memberRoleID, own, player);
        Dismiss(player.Id, own.Members[player.Id]);
        Appoint(other, Office.Leader);
        TellOffice(ask.memberRoleID);
        own.Note(MadeLeader, ask.memberRoleID, World);
    }

    [Route]
    void Promote(Request12211 ask, Player player)
    {
        var own = Allowed(player, static row => row.upElder);
        var other = Other(ask.memberRoleID, own, player);
        Refuse.If(own.Members.Values.Count(static it => it.Office == Office.Elder) >= (World.Tables.Find<JSCUnionUpgradeCfg>((int)own.Level)?.elderNum ?? 0),
            Code.EldersFull);
        Appoint(other, Office.Elder);
        TellOffice(ask.memberRoleID);
        own.Note(MadeElder, ask.memberRoleID, World);
    }

    [Route]
    void Demote(Request12213 ask, Player player)
    {
        var own = Allowed(player, static row => row.removeElder);
        Dismiss(ask.memberRoleID, Other(ask.memberRoleID, own, player));
        TellOffice(ask.memberRoleID);
        own.Note(NoElder, ask.memberRoleID, World);
    }

    [Route]
    void Expel(Request12215 ask, Player player)
    {
        var own = Allowed(player, static row => row.kickMember);
        Refuse.If(Other(ask.memberRoleID, own, player).Office <= own.Members[player.Id].Office, Code.NoRight);
        Membership.Part(ask.memberRoleID, own, World, Membership.SentAway);
        own.Note(Expelled, ask.memberRoleID, World);
    }

    [Route]
    Response12251 TellNews(Request12251 ask, Player player) => new()
    {
        eventList = [.. player.OwnAlliance(World).News.Select(it => new Response12251.EventInfo
        {
            eventTime = (uint)it.At, eventType = it.Kind, mainRoleID = it.Person, mainRoleName = Person.Of(it.Person, World).name,
        })],
    };

    void Appoint(AllianceMember member, uint office)
    {
        var today = Player.Today(World);
        if (member.AppointedOn != today) (member.AppointedOn, member.FormerOffice) = (today, member.Office);
        member.Office = office;
    }

    void Dismiss(uint id, AllianceMember member)
    {
        if (Person.Played(id, World) is { } former)
        {
            KeepAward(former, member, World);
            former.SendUnclaimed(World);
        }
        Appoint(member, Office.Member);
        member.FormerOffice = Office.Member;      // which owes him nothing more
    }

    /// <summary>Whoever is no officer any more has no button for awards: the one that waits is kept for him.</summary>
    public static void KeepAward(Player former, AllianceMember member, World world)
    {
        var award = AwardOf(member, world);
        if (award == 0 || former.Union.IsAwarded && former.CampaignDay == Player.Today(world)) return;      // or it was yesterday's
        former.KeepUnclaimed([award], world);
        former.Union.IsAwarded = true;      // in his next alliance, too
    }

    [Route]
    Response12257 Award(Request12257 ask, Player player)
    {
        var place = player.OwnAlliance(World).Members[player.Id];
        var box = AwardOf(place, World);
        var waits = box != 0 && !player.Union.IsAwarded;
        if (ask.type == 0) return new() { red = waits ? 1u : 0 };
        Refuse.If(box == 0 && place.AppointedOn == Player.Today(World), Code.NewInOffice);
        Refuse.Unless(waits, Code.NothingToClaim);
        player.Union.IsAwarded = true;
        return new() { type = 1, itemList = [.. player.GiveBox(box, World)] };
    }

    /// <summary>The box of the office that a member held when the day began, or all could be paid for one office in turn.</summary>
    static uint AwardOf(AllianceMember member, World world) =>
        (uint)(world.Tables.Find<JSCUnionPrivilegeCfg>((int)(member.AppointedOn == Player.Today(world) ? member.FormerOffice : member.Office))?.boxID ?? 0);

    /// <summary>The player's alliance, when his office has a right there.</summary>
    Alliance Allowed(Player player, Func<JSCUnionPrivilegeCfg, int> right)
    {
        var own = player.OwnAlliance(World);
        Refuse.Unless(RightsOf(player, own, World) is { } office && right(office) == 1, Code.NoRight);
        return own;
    }

    static JSCUnionPrivilegeCfg? RightsOf(Player player, Alliance own, World world) =>
        world.Tables.Find<JSCUnionPrivilegeCfg>((int)own.Members[player.Id].Office);

    /// <summary>A client has to know its player's office, or it keeps what only officers hear to itself.</summary>
    void TellOffice(uint id)
    {
        if (Person.Played(id, World) is { } member) member.Push(Show(new(), member));
    }

    static AllianceMember Other(uint id, Alliance own, Player player)
    {
        Refuse.If(id == player.Id || !own.Members.ContainsKey(id), Code.NotAMember);
        return own.Members[id];
    }

    bool Reject(Alliance own, uint id)
    {
        if (!own.Applicants.Remove(id)) return false;
        TellApplicants(own, World);
        if (Person.Played(id, World) is not { } asking) return true;
        asking.Union.Asked.Remove(own.Id);
        asking.Send(World, Refused, $"联盟：{own.Name}");
        return true;
    }

    static string Checked(string? text, int longest)
    {
        var words = (text ?? "").Trim();
        Refuse.If(words.Length == 0 || words.Length > longest, Code.BadRequest);
        return words;
    }
}
