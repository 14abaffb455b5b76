namespace Ostrevan.Game.Tests.Variables;

public class ConversationTimingTests
{
    static GameVariables.ConversationVariables Conversation => GameVariables.Inst.Conversation;

    [Theory]
    [InlineData(0, 0.25f)]
    [InlineData(0.25f, 0.875f)]
    [InlineData(0.5f, 1.5f)]
    [InlineData(0.75f, 3.25f)]
    [InlineData(2, 5)]
    public void TheSettingBendsInTheMiddle(float setting, float seconds) =>
        Assert.Equal(seconds, Conversation.GetAutoAdvanceWaitTime(setting));

    [Theory]
    [InlineData(1.2f, 1)]
    [InlineData(1.25f, 1)] // as near to both
    [InlineData(1.3f, 1.5f)]
    [InlineData(float.MaxValue, float.MaxValue)]
    public void TheNearestSpeedIsTaken(float value, float multiplier) =>
        Assert.Equal(multiplier, Conversation.GetClosestCharactersFadeInAtOnceMultiplier(value));

    [Theory]
    [InlineData(0.3f, 10, 0.6f)]
    [InlineData(0.3f, 20, 0.3f)]
    [InlineData(0.3f, float.PositiveInfinity, 0)]
    [InlineData(0.3f, 0, 6)]
    [InlineData(-1, 10, 0)]
    public void TextTakesItsTime(float perCharacter, float atOnce, float seconds) => Assert.Equal(
        seconds, GameVariables.ConversationVariables.GetTextAnimationSpeedStatic(perCharacter, atOnce, 20), 5);

    [Fact]
    public void TheUsersSpeedCounts() => Assert.Equal(0.6f, Conversation.GetTextAnimationSpeed(20), 5);
}
