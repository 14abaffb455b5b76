using static Ostrevan.Kingdom;

namespace Ostrevan.Server.Social;

/// <summary>What a kingdom says about itself, and whom it lets in.</summary>
sealed class KingdomSettings(GameServer server, Member member)
{
    public const int PlayStyles = 5;

    /// <summary>Only the kingdoms that come with the game have some.</summary>
    public const KingdomSettingsFlag Likes = KingdomSettingsFlag.PvP | KingdomSettingsFlag.PvE;

    const int Chapters = 15, TitleForms = 2, EasyLevel = 10;

    readonly KingdomKeeper kingdom = KingdomKeeper.Of(server, member);

    /// <returns>What changes in the kingdom, and on the accounts of all members.</returns>
    public (ChangeSet, ResourceChange[]) Save(KingdomChanges wanted)
    {
        if (member.KingdomRank < GameVariables.Inst.KingdomAdminRank) throw new RefusedException("[ERROR_KINGDOM_RANK]");
        ResourceChange[] changes = [.. FindTexts(wanted), .. FindNumbers(wanted)];
        // A notice that is taken down is no new one.
        var made = string.IsNullOrWhiteSpace(wanted.LoginMessage) ? kingdom.Change(changes) : kingdom.Change(
            KingdomActivityType.AnnouncementChanged, [LocalizationCodesUtility.CreateMemberInformationString(member)], changes);
        made.AddChanges(kingdom.Change(new ChangeIntSet("KingdomSettingsFlags", (int)FindFlags(kingdom.Kingdom))).Changes);
        kingdom.TellChange(member.MemberId, made);
        var texts = KingdomDoor.Remember(kingdom.Kingdom);
        foreach (var other in kingdom.Players.Where(player => player != member.MemberId)) server.ChangeOther(other, texts);
        return (made, texts);
    }

    IEnumerable<ResourceChange> FindTexts(KingdomChanges wanted)
    {
        var author = member.MemberId;
        if (wanted.Name != "")
        {
            var name = KingdomTexts.CheckName(wanted.Name);
            if (KingdomSearch.FindByName(server, name) is { } known && known.Id != kingdom.Stored.Id)
                throw new RefusedException("[ERROR_KINGDOM_NAME_IN_USE]");
            foreach (var change in KingdomTexts.Name(name, author)) yield return change;
        }
        if (wanted.RecruitmentMessage != "")
            foreach (var change in KingdomTexts.Recruitment(KingdomTexts.CheckMessage(wanted.RecruitmentMessage), author))
                yield return change;
        if (wanted.LoginMessage != "")
            foreach (var change in KingdomTexts.Login(KingdomTexts.CheckMessage(wanted.LoginMessage), member, Utc.GetDate()))
                yield return change;
        foreach (var title in wanted.RankNameChanges)
        {
            if (title.Rank is < 0 or >= (int)KingdomRankType.Count || title.RankType is < 0 or >= TitleForms)
                throw new RefusedException("[ERROR]");
            var field = $"KingdomRankName{title.Rank}_{title.RankType}";
            yield return new ChangeStringSet(field, KingdomTexts.CheckTitle(title.RankName));
            yield return new ChangeLongSet($"LastEdited{field}MemberId", author);
        }
    }

    static IEnumerable<ResourceChange> FindNumbers(KingdomChanges wanted)
    {
        var rules = GameVariables.Inst;
        (string Field, int Value, bool IsAllowed)[] numbers =
        [
            ("WeeklyCrestRequirement", wanted.WeeklyCrestRequirement, wanted.WeeklyCrestRequirement >= 0),
            ("MinimumHeroLevelRequirement", wanted.MinimumHeroLevel, wanted.MinimumHeroLevel >= 0
                && wanted.MinimumHeroLevel <= rules.MaxHeroLevel),
            ("MinimumCitadelLevelRequirement", wanted.MinimumCitadelLevel, wanted.MinimumCitadelLevel >= 0),
            ("IsInviteOnly", wanted.IsInviteOnly, wanted.IsInviteOnly is 0 or 1),
            ("KingdomPlayStyle", wanted.PlayStyle, wanted.PlayStyle is >= 0 and < PlayStyles),
            ("ChapterBackgroundIndex", wanted.ChapterBackgroundIndex, wanted.ChapterBackgroundIndex is >= 1 and <= Chapters),
            ("DefenseEnvironmentIndex", wanted.DefenseEnvironmentIndex,
                rules.AvailableKingdomDefenseEnvironments.Contains(wanted.DefenseEnvironmentIndex)),
        ];
        foreach (var (field, value, isAllowed) in numbers.Where(number => number.Value != -1))
            yield return isAllowed ? new ChangeIntSet(field, value) : throw new RefusedException("[ERROR]");
    }

    /// <summary>Searches show by them what kind of kingdom it is.</summary>
    public static KingdomSettingsFlag FindFlags(Kingdom kingdom)
    {
        var rules = GameVariables.Inst;
        var flags = kingdom.SettingsFlags & Likes;
        if (kingdom.InviteOnly) flags |= KingdomSettingsFlag.InviteOnly;
        if (rules.KingdomPlayStyleCasualIndexes.Contains(kingdom.PlayStyle)) flags |= KingdomSettingsFlag.Casual;
        if (rules.KingdomPlayStyleHardcoreIndexes.Contains(kingdom.PlayStyle)) flags |= KingdomSettingsFlag.Hardcore;
        if (kingdom.MinimumHeroLevelRequirement < EasyLevel) flags |= KingdomSettingsFlag.NewFriendly;
        return flags;
    }
}
