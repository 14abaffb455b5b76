using Newtonsoft.Json.Linq;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Game.Tests.Content;

static class StoryRules
{
    const int MostParts = QuestData.PartEnd;
    const int MostSteps = QuestData.StepEnd - QuestData.StepStart;

    public static void Check(AuthoredContent content)
    {
        foreach (var (row, check) in content.Each(content.Chapters)) Check(row, check, content.Known);
        var standings = content.Conversations.Rows.SelectMany(row =>
            content.LinesOf(row).SelectMany(line => line.SelectTokens("$..Action")).Select(action => (row.Id, Action: action))).ToArray();
        foreach (var (row, check) in content.Each(content.Conversations))
        {
            var lines = content.LinesOf(row);
            var texts = References.TextsOf(row);
            check.That(texts != null, $"it has no texts: write them into Texts/enUS/Conv_{row.Id}_enUS.txt");
            foreach (var (number, line) in lines.Index())
                Check(
                    line, check.Part(AuthoredContent.Text($"line {number}")),
                    row.Id, lines.Length, texts, content.Known);
            foreach (var answer in lines.SelectMany(line => line.SelectTokens("Choices[?(@.StandingRequired)]")))
                CheckStanding(
                    answer, check, content.Variables.FollowerInitialStanding,
                    standings.Where(given => given.Id != row.Id).Select(given => given.Action));
        }
    }

    /// <param name="given">What the answers of other talks set off.</param>
    static void CheckStanding(JToken answer, RecordCheck check, int atFirst, IEnumerable<JToken> given)
    {
        var name = (string?)answer["StandingCharacter"];
        var required = (int?)answer["StandingRequired"];
        var most = atFirst + given.Where(action => (string?)action["StandingCharacter"] == name)
            .Sum(action => Math.Max(0, (int?)action["StandingGiven"] ?? 0));
        check.That(answer.Previous != null, "the first answer to a question is open to everybody");
        check.That(required > atFirst && required <= most, AuthoredContent.Text(
            $"StandingRequired: {name} thinks {atFirst} of a stranger, and at most {most} after all other talks"));
    }

    static void Check(ChapterQuestData chapter, RecordCheck check, References known)
    {
        check.Optional(chapter.NextChapterId, known.Chapters);
        check.All(chapter.SideQuestChapters, known.Chapters);
        if (chapter.Parts == null) return;
        check.One(QuestChapterName(chapter.Id), known.Texts);
        check.One(QuestChapterRegionName(chapter.Id), known.Texts);
        check.That(chapter.Parts.Length <= MostParts, AuthoredContent.Text($"a chapter has at most {MostParts} parts"));
        foreach (var (index, part) in chapter.Parts.Index())
        {
            var partCheck = check.Part(AuthoredContent.Text($"Parts[{index}]"));
            partCheck.One(QuestChapterPartName(chapter.Id, index), known.Texts);
            partCheck.All(part.Steps, known.Steps);
            partCheck.That(
                part.Steps?.Length is > 0 and <= MostSteps, AuthoredContent.Text($"a part has 1 to {MostSteps} steps"));
            partCheck.One(part.RewardRecipeId, known.Recipes);
            partCheck.One(part.FirstClearReward, known.Recipes);
            partCheck.All(part.RewardRecipeIds, known.Recipes);
            partCheck.All(part.FirstClearRewards, known.Recipes);
        }
    }

    static void Check(
        JObject line, RecordCheck check, int conversationId, int lineCount, Known<string>? texts, References known)
    {
        CheckSpeaker("Character");
        CheckSpeaker("Listener");
        CheckText(line);
        CheckAction(line);
        check.That(line["Text"] != null || line["Choices"] != null, "a line needs a Text or Choices");
        if ((int?)line["EnvironmentId"] is { } place) check.One(place, known.Environments, "EnvironmentId");
        foreach (var choice in line["Choices"] ?? new JArray())
        {
            CheckText(choice);
            CheckAction(choice);
            check.One($"SA_Conversation[conv_{choice["FileBase"]}]", known.Sprites, "FileBase");
        }

        void CheckSpeaker(string member)
        {
            var speaker = (string?)line[member];
            if (speaker is not (null or "" or "None" or "%ActiveHero%"))
                check.One($"[{speaker.ToUpperInvariant()}_NAME]", known.Texts, member);
        }

        void CheckText(JToken entry)
        {
            if (texts != null && (string?)entry["Text"] is { Length: > 0 } code)
                check.One(AuthoredContent.Text($"[{conversationId}_{code}]"), texts, "Text");
        }

        void CheckAction(JToken entry) => check.That(
            ((int?)entry["Action"]?["GoToLine"] ?? -1) < lineCount, "GoToLine leads out of the conversation");
    }
}
