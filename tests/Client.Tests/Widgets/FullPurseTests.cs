/*
 * Checks that coins beyond the cap are reported before they are given, while gems add nothing to
 * the loss.
 */
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class FullPurseTests(ServerContentFixture fixture)
{
    /// <summary>Several gifts at once share the room that is left. Gems always fit.</summary>
    [Theory]
    [InlineData(100, new[] { 80 }, 0)]
    [InlineData(100, new[] { 80, 80 }, 60)]
    [InlineData(0, new[] { 80 }, 80)]
    [InlineData(-50, new[] { 80 }, 80)]
    public void WhatHasNoRoomIsKnownBefore(int room, int[] gifts, int lost)
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        // The purse is set by its distance from the cap, so -50 begins above it. Two gifts of 80
        // into room for 100 lose 60.
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("Coin", member.GetCoinCap() - room)));
        var gains = gifts.Select(gift => new ChangeIntAdd("Coin", gift)).Append(new ChangeIntAdd("Gem", 5000));
        Assert.Equal(lost, FullPurse.FindLost(gains, member).Sum(part => part.Value));
    }
}
