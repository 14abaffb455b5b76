/*
 * Checks that the emoji display shows its side bar only where a pack button leads somewhere: two
 * packs of 8 emojis hide it, two of 25 show it, and a single pack hides it even with 50.
 */
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Features.Chat;

public sealed class ChatEmojiDisplayTests(ServerContentFixture fixture)
{
    /// <summary>Where all are seen at once, a press would do nothing.</summary>
    [Theory]
    [InlineData(2, 8, false)]
    [InlineData(2, 25, true)]
    [InlineData(1, 50, false)]
    public void PacksHaveButtonsWhereTheyLeadSomewhere(int packs, int emojis, bool hasButtons)
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        var display = ChatEmojiDisplay.Create();
        // The emojis all share one alias, as only the amounts differ between the rows.
        display.LoadData([.. Enumerable.Range(0, packs).Select(id => new EmojiPackData
        {
            Id = id, Emojis = [.. Enumerable.Range(0, emojis).Select(_ => new EmojiPackData.EmojiData { Aliases = [":soup:"] })],
        })], onSelected: null);
        Assert.Equal(hasButtons, display.SideBar.Object.ActiveSelf);
    }
}
