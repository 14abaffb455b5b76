namespace Ostrevan.Server.Citadel;

/// <summary>The citadel itself grows with the experience that heroes have no use for, and each level is a point for one skill.</summary>
sealed class CitadelLevels(Session session)
{
    readonly Member member = session.Member!;

    static GameVariables Variables => GameVariables.Inst;
    bool HasSkillToChoose => member.GetNumCitadelSkillsToChoose() > 0;

    public IEnumerable<ResourceChange> LevelUp((int Group, int Skill) wanted)
    {
        var citadel = member.FindCitadel();
        var group = (CitadelSkillGroup)wanted.Group;
        var skill = wanted.Skill;
        if (!HasSkillToChoose || group != ProgressionUtility.Citadel.GetSkillGroupForLevelUp(citadel.Level)
            || skill is < 0 or >= Constants.CitadelSkillsPerGroup)
            throw new RefusedException("[ERROR]");
        var points = Variables.CitadelStatBonusesPerSkillPoint[wanted.Group][skill];
        if (points.HasSkillCap() && citadel.GetSpentSkillPoints(group, skill) >= points.SkillCap) throw new RefusedException("[ERROR]");
        session.Count(tasks => Attainments.CountLevels(tasks, session.Member!));
        return
        [
            citadel.With(new ChangeIntSet("Level", citadel.Level + 1), new ChangeIntAdd($"{group}{skill}", 1)),
            new ChangeIntSetIfGreater("HighestCitadelLevel", citadel.Level + 1),
        ];
    }

    /// <summary>The experience stays, so that the player can choose again.</summary>
    public IEnumerable<ResourceChange> Reset()
    {
        var citadel = member.FindCitadel();
        var now = member.GetDate();
        if (citadel.Level == 0 || HasSkillToChoose) throw new RefusedException("[ERROR]");
        var skills = from element in Enumerable.Range(0, (int)CitadelSkillGroup.Count)
                     from skill in Enumerable.Range(0, Constants.CitadelSkillsPerGroup)
                     select new ChangeIntSet($"{(CitadelSkillGroup)element}{skill}", 0);
        return
        [
            .. Till.GetPriceDate(member) < member.RootResource.GetLong("CitadelResetDate", 0)
                ? Variables.CitadelResetRecipe.CloneResourceChanges()
                : [new ChangeLongSet("CitadelResetDate", now + Math.Min(Variables.CitadelResetTimeIncrement, long.MaxValue - now))],
            citadel.With([new ChangeIntSet("Level", 0), .. skills]),
        ];
    }

    /// <summary>As if the player had come there with points for all skills in turn.</summary>
    public static IEnumerable<ResourceChange> Reach(int level)
    {
        const int Elements = (int)CitadelSkillGroup.Count, Skills = Elements * Constants.CitadelSkillsPerGroup;
        yield return new ChangeIntSet("Level", level);
        yield return new ChangeLongSet("Experience", ProgressionUtility.Citadel.GetTotalXpForLevel(level));
        for (var skill = 0; skill < Skills; skill++)
            yield return new ChangeIntSet(
                $"{(CitadelSkillGroup)(skill % Elements)}{skill / Elements}", (level + Skills - 1 - skill) / Skills);
    }
}
