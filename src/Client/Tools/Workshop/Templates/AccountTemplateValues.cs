/*
 * Turns a template into a list of editable values, each with a callback that writes it into
 * another, initially empty template. The order of the list is both the order of the rows and the
 * order in which the callbacks run. Several callbacks share one property, such as GearLevelRange,
 * BaseResources or QuestProgress, so each must keep what is there and replace only its own part.
 * Where a choice stands for an id or an amount, its index is looked up in a second array, which
 * has to match the names entry by entry.
 */
using static Ostrevan.AccountUtility;
using Option = Ostrevan.Client.AccountTemplateDynamicObjectOption;
using Text = Ostrevan.Client.AccountTemplateDynamicObjectString;

namespace Ostrevan.Client;

/// <summary>All that a template can set, in the order in which it is shown.</summary>
static class AccountTemplateValues
{
    /// <summary>
    /// The chosen VIP level is written as an amount of this resource and not to the VIPLevel it is
    /// read from.
    /// </summary>
    const string VipExperience = "VipExperience";
    const int MostParts = 10, MostSteps = 5;

    /// <param name="heroName">For a new account; none for one that is played already.</param>
    public static IEnumerable<AccountTemplateDynamicObjectBase> Create(
        AccountChangerUtility start, AccountChangerDataUtility choices, string? heroName) =>
    [
        .. heroName == null ? [] : DescribeNewHero(start, choices, heroName), .. DescribeHero(start), .. DescribeAccount(start, choices),
        .. DescribeGear(start), .. DescribeProgress(start, choices),
    ];

    static IEnumerable<AccountTemplateDynamicObjectBase> DescribeNewHero(
        AccountChangerUtility start, AccountChangerDataUtility choices, string name)
    {
        // A name in the template wins over the one proposed by the menu.
        var known = string.IsNullOrEmpty(start.MemberName) ? name : start.MemberName;
        yield return new Text("Hero Name", "Hero Name", isNumber: false, known, (template, typed) =>
        {
            if (typed != "") template.MemberName = typed;
        });
        // The starting character is random. CharacterIdOptions has to follow the same order as
        // these names.
        var heroes = choices.CharacterOptions!;
        yield return new Option("Character", "Character Option", heroes, Random.Shared.Next(heroes.Length), (template, hero) =>
            template.CharacterId = choices.CharacterIdOptions![hero]);
    }

    static IEnumerable<AccountTemplateDynamicObjectBase> DescribeHero(AccountChangerUtility start)
    {
        var (lowest, highest) = start.GearLevelRange ?? (1, 1);
        yield return Text.Number(
            "Hero Level", "Hero Level", start.HeroLevel ?? 1, (template, level) => template.HeroLevel = level, fallback: 1);
        // Each end replaces its own half and keeps the other, with 1 where nothing is written yet.
        // For 5 and 20 the range goes from (5, 1) here to (5, 20) after the next value.
        yield return Text.Number("Gear Level Min", "Gear Level Min", lowest, (template, level) =>
            template.GearLevelRange = (level, (template.GearLevelRange ?? (1, 1)).Item2), fallback: 1);
        yield return Text.Number("Gear Level Max", "Gear Level Max", highest, (template, level) =>
            template.GearLevelRange = ((template.GearLevelRange ?? (1, 1)).Item1, level));
    }

    static IEnumerable<AccountTemplateDynamicObjectBase> DescribeAccount(AccountChangerUtility start, AccountChangerDataUtility choices)
    {
        yield return new Option(
            "Cohort", "Cohort", Cohorts.Names, 0, (template, cohort) => template.CohortId = Cohorts.All[cohort]);
        // Each flag is written whether on or off, so the result names all the flags on offer. One
        // that the template lacks starts as off.
        foreach (var flag in choices.AccountFlagOptions!)
            yield return Option.Switch($"{flag} Flag", $"Account Flag {flag}", Find(start.AccountFlags, flag), (template, isOn) =>
                template.AccountFlags = Put(template.AccountFlags, flag, isOn));
        yield return Option.Switch("Skip Tutorials", "Skip Tutorial", start.SkipTutorials == true, (template, isOn) =>
            template.SkipTutorials = isOn);
        // A cleared amount is written as 0 and not left out.
        foreach (var resource in choices.AccountResources!)
            yield return Text.Number($"Resource: {resource}", $"Resource {resource}", Find(start.BaseResources, resource),
                (template, amount) => template.BaseResources = Put(template.BaseResources, resource, amount), isWrittenEmpty: true);
        // Has to come after the resources: Put replaces an entry of the same name, so the amount
        // for the level wins over one typed above.
        yield return new Option("VIP Level", "VIP Level", choices.VIPExperienceOptions!, start.VIPLevel ?? 0, (template, level) =>
            template.BaseResources = Put(template.BaseResources, VipExperience, choices.VIPExperienceAmounts![level]));
    }

    static IEnumerable<AccountTemplateDynamicObjectBase> DescribeGear(AccountChangerUtility start)
    {
        // ManaGemTypeCount is the end of the loop and gets no switch, while None does.
        for (var color = GemColor.None; color < GemColor.ManaGemTypeCount; color++)
        {
            var name = $"Gear Element {color}";
            var element = (int)color;
            yield return Option.Switch(name, name, start.GearLoadoutElements?.Contains(element) == true, (template, isOn) =>
            {
                // Only elements that are on are added. With all of them off the property stays
                // null and does not become an empty array.
                if (isOn) template.GearLoadoutElements = [.. template.GearLoadoutElements ?? [], element];
            });
        }
        yield return Text.Number("Num Minions", "Num Minions", start.Minions ?? 0, (template, count) => template.Minions = count);
    }

    static IEnumerable<AccountTemplateDynamicObjectBase> DescribeProgress(AccountChangerUtility start, AccountChangerDataUtility choices)
    {
        // Part and step count from 0 although their labels count from 1, so a template without
        // progress starts at the first of each.
        var (chapter, part, step) = start.QuestProgress ?? (1, 0, 0);
        // Looks for the chapter's number in the text of the options. If none contains it, the
        // number itself is taken as the index, and ValidateCurrent brings it into range before it
        // is written.
        var named = Array.FindIndex(choices.QuestChapterListOptions!, option => option.Contains($"{chapter}", StringComparison.Ordinal));
        // The three quest values each fill one field of the same tuple. Chapter id 7, part index 2
        // and step index 1 give (7, 0, 0), then (7, 2, 0), then (7, 2, 1).
        yield return new Option(
            "Quest Chapter", "Quest Progress", choices.QuestChapterListOptions!, named < 0 ? chapter : named, (template, option) =>
            template.QuestProgress = (template.QuestProgress ?? default) with { Chapter = choices.QuestChapterListIds![option] });
        yield return new Option("Quest Part", "Quest Part", Parts(MostParts), part, (template, option) =>
            template.QuestProgress = (template.QuestProgress ?? default) with { Part = option });
        yield return new Option("Quest Step", "Quest Step", Parts(MostSteps), step, (template, option) =>
            template.QuestProgress = (template.QuestProgress ?? default) with { Step = option });
        yield return Text.Number(
            "Follower Level", "Follower", start.FollowerLevel ?? 1, (template, level) => template.FollowerLevel = level);
        yield return Text.Number(
            "Citadel Level", "Citadel Level", start.CitadelLevel ?? 0, (template, level) => template.CitadelLevel = level);
    }

    static string[] Parts(int count) => [.. Enumerable.Range(1, count).Select(part => $"Part {part}")];

    /// <summary>
    /// T has no constraint, so for a value type a missing entry gives its default, 0 or false, and
    /// not null.
    /// </summary>
    static T? Find<T>((string Name, T Value)[]? entries, string name) =>
        (entries ?? []).Where(entry => entry.Name == name).Select(entry => entry.Value).FirstOrDefault();

    /// <summary>
    /// Builds a new array in which a name put again appears once, at the end: putting Gem 9 into
    /// Gem 5, Coin 1 gives Coin 1, Gem 9. Null entries count as none.
    /// </summary>
    static (string, T)[] Put<T>((string Name, T Value)[]? entries, string name, T value) =>
        [.. (entries ?? []).Where(entry => entry.Name != name), (name, value)];
}
