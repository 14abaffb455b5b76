namespace Ostrevan.Client.Conversation;

/// <summary>The entries of a conversation, and the keys of its texts.</summary>
/// <param name="gender">Of the hero. Some texts differ by it.</param>
sealed class ConversationScript(int dialogueId, string gender)
{
    const int ConversationTextCharacterLimit = 250, ConversationTextCharacterTarget = 150;

    static readonly string[] separators = [". ", ", ", "; ", "! ", "? "];

    public List<BaseData?> Data { get; private set; } = [];

    /// <summary>The place that it sets itself; -1 for none.</summary>
    public int EnvironmentId => this[0] is EstablishingShotData scene ? scene.EnvironmentId : -1;

    public BaseData? this[int index] => Data.ElementAtOrDefault(index);

    /// <summary>A conversation that cannot be read has no entries.</summary>
    public void Read(string json)
    {
        try
        {
            Data = JsonUtility.DeserializeObject<JsonData>(json, ConversationDataConverter.Instance)?.Data ?? [];
        }
        catch (Exception exception) when (exception is Newtonsoft.Json.JsonException or NotSupportedException)
        {
            Debug.LogError($"Conversation {dialogueId} cannot be read: {exception.Message}");
        }
    }

    public string KeyOf(string? code)
    {
        if (string.IsNullOrEmpty(code)) return "";
        var ofGender = $"[{dialogueId}_{code}_{gender}]";
        return LocalizationManager.Inst?.EntryExists(ofGender) == true ? ofGender : $"[{dialogueId}_{code}]";
    }

    /// <summary>Breaks lines that are too long to be read at once in two.</summary>
    /// <param name="read">From a key to its text.</param>
    public void FixConversationLengths(Func<string, string> read)
    {
        var lines = new List<BaseData?>();
        var newIndices = new int[Data.Count];
        foreach (var (index, entry) in Data.Index())
        {
            newIndices[index] = lines.Count;
            lines.Add(entry);
            if (entry is SpeechData { OverrideLocalisedText: "" } speech && BreakLine(speech, read(KeyOf(speech.Text))) is { } rest)
                lines.Add(rest);
        }
        // What lies behind the end stays there.
        foreach (var action in lines.SelectMany(FindActions))
            if (action.GoToLine >= 0) action.GoToLine = action.GoToLine < newIndices.Length
                ? newIndices[action.GoToLine] : Math.Max(action.GoToLine, lines.Count);
        Data = lines;
    }

    static IEnumerable<ActionData> FindActions(BaseData? entry) => (entry switch
    {
        SpeechData speech => [speech.Action],
        DecisionData decision => decision.Choices.Select(choice => choice.Action),
        _ => Enumerable.Empty<ActionData?>(),
    }).OfType<ActionData>();

    /// <summary>The second half, if the line needs one.</summary>
    static SpeechData? BreakLine(SpeechData line, string text)
    {
        line.OverrideLocalisedText = text;
        if (SplitConversationByPeriods(text, ConversationTextCharacterLimit, ConversationTextCharacterTarget) is not var (first, second))
            return null;
        line.OverrideLocalisedText = first;
        var rest = new SpeechData
        {
            Character = line.Character, Listener = line.Listener, OverrideLocalisedText = second, Action = line.Action,
        };
        line.Action = null;
        ShareEffects(line, rest, (float)first.Length / text.Length);
        return rest;
    }

    /// <summary>At the punctuation mark closest to the target, or at a space. None for a text that is short enough or has no place to
    /// break.
    /// </summary>
    internal static (string First, string Second)? SplitConversationByPeriods(string input, int limit, int target)
    {
        if (input.Length <= limit) return null;
        var best = separators.Select(separator => FindClosest(input, separator, target)).MinBy(place => place.Distance).Index;
        return best > limit || input.Length - best > limit
            ? SplitConversationByWhitespaces(input, target) : (input[..(best + 1)], input[(best + 2)..]);
    }

    static (int Index, int Distance) FindClosest(string input, string separator, int target)
    {
        (int Index, int Distance) closest = (0, 100000);
        for (var index = input.IndexOf(separator, StringComparison.Ordinal); index >= 0;
            index = input.IndexOf(separator, index + 1, StringComparison.Ordinal))
            if (Math.Abs(target - index) < closest.Distance) closest = (index, Math.Abs(target - index));
        return closest;
    }

    static (string, string)? SplitConversationByWhitespaces(string input, int target) =>
        input.IndexOf(' ', target - 1) is >= 0 and var space ? (input[..space] + "...", "..." + input[(space + 1)..]) : null;

    /// <param name="end">The share of the text that the line keeps.</param>
    static void ShareEffects(SpeechData line, SpeechData rest, float end)
    {
        (line.AnimEmotion2, line.AnimEmotionCrossover, rest.AnimEmotion1, rest.AnimEmotion2, rest.AnimEmotionCrossover) =
            ShareChange(line.AnimEmotion1, line.AnimEmotion2, line.AnimEmotionCrossover, end);
        (line.AnimBody2, line.AnimBodyCrossover, rest.AnimBody1, rest.AnimBody2, rest.AnimBodyCrossover) =
            ShareChange(line.AnimBody1, line.AnimBody2, line.AnimBodyCrossover, end);
        (line.AnimAction2, line.AnimActionCrossover, rest.AnimAction1, rest.AnimAction2, rest.AnimActionCrossover) =
            ShareChange(line.AnimAction1, line.AnimAction2, line.AnimActionCrossover, end);
        (line.AnimEmotionListener, line.AnimEmotionListenerStart, rest.AnimEmotionListener, rest.AnimEmotionListenerStart) =
            ShareOnce(line.AnimEmotionListener, line.AnimEmotionListenerStart, -1, end);
        (line.AnimBodyListener, line.AnimBodyListenerStart, rest.AnimBodyListener, rest.AnimBodyListenerStart) =
            ShareOnce(line.AnimBodyListener, line.AnimBodyListenerStart, -1, end);
        (line.AnimActionListener, line.AnimActionListenerStart, rest.AnimActionListener, rest.AnimActionListenerStart) =
            ShareOnce(line.AnimActionListener, line.AnimActionListenerStart, -1, end);
        (line.Bark, line.BarkStart, rest.Bark, rest.BarkStart) = ShareOnce(line.Bark, line.BarkStart, 0, end);
    }

    static (int Second, float Crossover, int RestFirst, int RestSecond, float RestCrossover) ShareChange(
        int first, int second, float crossover, float end)
    {
        if (second == -1) return (second, crossover, first, second, crossover);
        return crossover < end
            ? (second, crossover / end, second, -1, crossover) : (-1, crossover, first, second, (crossover - end) / (1 - end));
    }

    static (int Value, float Start, int RestValue, float RestStart) ShareOnce(int value, float start, int none, float end)
    {
        if (value == none) return (none, start, none, start);
        return start < end ? (value, start / end, none, start) : (none, start, value, (start - end) / (1 - end));
    }
}
