using Ostrevan.Client.Conversation;

namespace Ostrevan.Client.Tests.Features.Conversations;

/// <summary>Lines that are too long to be read at once, and what happens while they are spoken.</summary>
public sealed class ConversationLengthTests
{
    /// <param name="comma">Where it stands in a text of x; -1 for nowhere.</param>
    /// <param name="split">How long the first half is; 0 for a text that stays whole.</param>
    [Theory]
    [InlineData(250, -1, 149, 0)]
    [InlineData(251, -1, 149, 150)]
    [InlineData(300, 140, 160, 161)]
    [InlineData(300, 140, 161, 141)]
    [InlineData(300, -1, -1, 0)]
    [InlineData(300, -1, 20, 0)]
    [InlineData(520, 199, 20, 203)]
    public void TextsBreakAtThePunctuationNearestToTheirMiddle(int length, int comma, int fullStop, int split)
    {
        var text = new string('x', length);
        if (comma >= 0) text = text.Remove(comma, 2).Insert(comma, ", ");
        if (fullStop >= 0) text = text.Remove(fullStop, 2).Insert(fullStop, ". ");
        Assert.Equal(split, ConversationScript.SplitConversationByPeriods(text, 250, 150)?.First.Length ?? 0);
    }

    [Fact]
    public void JumpsAndEffectsFollowTheHalfThatTheyBelongTo()
    {
        var line = $"{new string('x', 149)}. {new string('y', 149)}";
        var script = new ConversationScript(800001, "");
        script.Read("""
            {"Data": [
              {"Character": "A", "Text": "L", "AnimEmotion1": 1, "AnimEmotion2": 2, "AnimEmotionCrossover": 0.25,
               "AnimBody2": 1, "AnimBodyCrossover": 0.75,
               "Bark": 3, "BarkStart": 0.5, "Action": {"GoToLine": 3}},
              {"Character": "A", "Choices": [{"Text": "C", "Action": {"GoToLine": 3}}, {"Text": "D", "Action": {"GoToLine": 4}}]},
              {"Character": "A", "Text": "M", "OverrideLocalisedText": "Short", "Action": {"GoToLine": 0}},
              {"Text": "N"}
            ]}
            """);
        script.FixConversationLengths(_ => line);

        Assert.Equal(5, script.Data.Count);
        var first = (SpeechData)script.Data[0]!;
        var second = (SpeechData)script.Data[1]!;
        Assert.Equal((2, 0.5f, -1), (first.AnimEmotion2, first.AnimEmotionCrossover, first.AnimBody2));
        Assert.Equal((2, -1, 1, 0.5f), (second.AnimEmotion1, second.AnimEmotion2, second.AnimBody2, second.AnimBodyCrossover));
        Assert.Equal((0, 3, 0f), (first.Bark, second.Bark, second.BarkStart));
        Assert.Equal((null, 4), (first.Action, second.Action!.GoToLine));
        // Line 4 was the end, and still is.
        Assert.Equal([4, 5], ((DecisionData)script.Data[2]!).Choices.Select(choice => choice.Action!.GoToLine));
        Assert.Equal(0, ((SpeechData)script.Data[3]!).Action!.GoToLine);
    }
}
