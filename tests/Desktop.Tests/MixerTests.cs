using Ostrevan.Desktop.Sound;

namespace Ostrevan.Desktop.Tests;

public sealed class MixerTests
{
    readonly Mixer mixer = new();

    float[] Hear(int length)
    {
        var block = new float[2 * length];
        mixer.Fill(block);
        return [.. block.Where((_, at) => at % 2 == 0)];
    }

    int Add(float[] samples, float volume, float pitch, bool loop) => mixer.Add(OnBothSides(samples), volume, pitch, loop);

    static short[] OnBothSides(params float[] samples) =>
        [.. samples.SelectMany(sample => Enumerable.Repeat((short)MathF.Round(sample * 32768), 2))];

    [Fact]
    public void SoundsAddUpAndEndByThemselves()
    {
        var low = Add([0.1f, 0.1f, 0.1f, 0.1f], 1, 1, loop: false);
        var high = Add([0.4f, 0.4f], 0.5f, 1, loop: false);
        Assert.Equal([0.3f, 0.3f, 0.1f], Hear(3).Select(sample => MathF.Round(sample, 4)));
        Assert.True(mixer.IsPlaying(low));
        Assert.False(mixer.IsPlaying(high));
    }

    [Fact]
    public void LoopsHaveNoSeamAndPitchChangesTheirSpeed()
    {
        Add([0, 0.1f, 0.2f, 0.1f], 1, 1.5f, loop: true);
        Assert.Equal([0, 0.15f, 0.1f, 0.05f, 0.2f, 0.05f, 0.1f, 0.15f], Hear(8).Select(sample => MathF.Round(sample, 4)));
    }

    [Fact]
    public void MusicTakesOverWhereOtherMusicIs()
    {
        var before = Add([0.1f, 0.2f, 0.3f, 0.4f], 0, 1, loop: true);
        Hear(6);
        mixer.Add(OnBothSides(0.1f, 0.2f, 0.3f, 0.4f), 1, 1, loop: true, after: before);
        Assert.Equal([0.3f, 0.4f, 0.1f], Hear(3).Select(sample => MathF.Round(sample, 4)));
    }

    [Fact]
    public void WhatIsOnTheRightIsHeardLessOnTheLeft()
    {
        mixer.Add(OnBothSides(0.4f), 1, 1, loop: true, side: 0.25f);
        var block = new float[2];
        mixer.Fill(block);
        Assert.Equal([0.3f, 0.4f], block.Select(sample => MathF.Round(sample, 4)));
    }

    [Fact]
    public void AStoppedSoundFadesInsteadOfClicking()
    {
        var voice = Add([0.5f], 1, 1, loop: true);
        Hear(4);
        mixer.Stop(voice);
        Assert.False(mixer.IsPlaying(voice));
        Assert.Equal([0.375f, 0.25f, 0.125f, 0], Hear(4));
        Assert.Equal([0f], Hear(1));
    }

    [Fact]
    public void ManyLoudSoundsStayWithinWhatALoudspeakerCanDo()
    {
        for (var i = 0; i < 100; i++) Add([0.9f, -0.9f], 1, 1, loop: true);
        Assert.All(Hear(100), sample => Assert.InRange(sample, -1, 1));
    }

    /// <summary>The sound device cannot wait for a collection.</summary>
    [Fact]
    public void MixingMakesNoGarbage()
    {
        var block = new float[200];
        for (var i = 0; i < 20; i++) Add(new float[20 * i + 1], 1, 1, loop: i % 2 == 0);
        mixer.Fill(block);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 10; i++) mixer.Fill(block);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void WhatNobodyCouldHearIsNotMadeUpFor()
    {
        var music = Add([0.5f], 1, 1, loop: true);
        var click = Add([0.25f], 1, 1, loop: false);
        mixer.EndSounds();
        Assert.Equal((true, false), (mixer.IsPlaying(music), mixer.IsPlaying(click)));
        Assert.Equal([0.5f], Hear(1));
    }

    [Theory]
    [InlineData(float.NaN)]
    [InlineData(float.PositiveInfinity)]
    [InlineData(-1)]
    public void AWrongPitchDoesNoHarm(float pitch)
    {
        Add([0.5f, 0.5f], 1, pitch, loop: true);
        Assert.All(Hear(50), sample => Assert.Equal(0.5f, sample));
    }
}
