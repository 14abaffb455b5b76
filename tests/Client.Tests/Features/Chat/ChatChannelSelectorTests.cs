/*
 * Checks how the channel selector turns a number into a padded name, a button caption and a
 * choice. Each test makes a bench, then a selector, and drives the input directly: EditEnded for a
 * finished entry, Text for one still being written, OnSubmit for Enter. Where the caption matters,
 * the joined room is set before a channel is shown, as the button tells leaving from joining by
 * it.
 */
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Chat;

public sealed class ChatChannelSelectorTests(ServerContentFixture fixture)
{
    /// <summary>Whoever takes the number away sees the first channel, and what the button does there.</summary>
    [Theory]
    [InlineData("7", "007", "[JOIN_HEADER]")]
    [InlineData("1", "001", "[DISCONNECT_HEADER]")]
    [InlineData("", "001", "[DISCONNECT_HEADER]")]
    public void TheButtonGoesByTheChannelThatIsShown(string written, string shown, string button)
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        var selector = ChatChannelSelector.Create();
        selector.JoinedRoom = new ChatRoomInfo { UniqueId = "001" };
        // Channel 5 is neither joined nor expected in a row, so "001" after an empty entry proves
        // the return to the first channel.
        selector.ShowChannel(5);
        selector.ChatChannelInput.EditEnded!(written);
        Assert.Equal((shown, button.Localize()), (selector.ChatChannelInput.Text, selector.JoinDisconnectButton.Label!.Text));
        Assert.StartsWith(shown, selector.SelectedChannelName.Text);
    }

    /// <summary>In the first channel a press would leave it, or join the one that is being written.</summary>
    [Theory]
    [InlineData("7", "007", "[JOIN_HEADER]")]
    [InlineData("1", "001", "[DISCONNECT_HEADER]")]
    [InlineData("", "001", "[DISCONNECT_HEADER]")]
    public void TheButtonFollowsWhatIsBeingWritten(string written, string named, string button)
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        var selector = ChatChannelSelector.Create();
        selector.JoinedRoom = new ChatRoomInfo { UniqueId = "001" };
        selector.ShowChannel(1);
        // Unlike a finished entry, the text must stay as typed: "7" is not padded in the input,
        // while the name beside it already reads "007".
        selector.ChatChannelInput.Text = written;
        Assert.Equal((written, button.Localize()), (selector.ChatChannelInput.Text, selector.JoinDisconnectButton.Label!.Text));
        Assert.StartsWith(named, selector.SelectedChannelName.Text);
    }

    /// <summary>Whoever takes the number away, or writes one that no channel has, stays where they are.</summary>
    [Theory]
    [InlineData("", null)]
    [InlineData("0", null)]
    [InlineData("7", 7)]
    public void EnterJoinsOnlyTheChannelThatWasWritten(string written, int? joined)
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        var selector = ChatChannelSelector.Create();
        int? chosen = null;
        selector.Chosen = (channel, _) => chosen = channel;
        selector.Object.Awaken();
        // Enter is pressed before and after the text is set. For "" and "0" neither press may
        // choose a channel; for "7" the choice must be 7.
        selector.ChatChannelInput.OnSubmit();
        selector.ChatChannelInput.Text = written;
        selector.ChatChannelInput.OnSubmit();
        Assert.Equal(joined, chosen);
    }

    /// <summary>
    /// 1 and 999 are the two ends, where one button each is disabled; 2 is the lowest channel with
    /// both enabled.
    /// </summary>
    [Theory]
    [InlineData(1, false, true)]
    [InlineData(2, true, true)]
    [InlineData(999, true, false)]
    public void BeyondTheLastChannelsNoButtonLeads(int channel, bool hasLower, bool hasHigher)
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        var selector = ChatChannelSelector.Create();
        selector.ShowChannel(channel);
        Assert.Equal((hasLower, hasHigher), (selector.LowerButton.Interactable, selector.HigherButton.Interactable));
    }
}
