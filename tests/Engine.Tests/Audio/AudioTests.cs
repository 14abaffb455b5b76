namespace Tabletop.Tests.Audio;

public sealed class AudioTests : IDisposable
{
    readonly Speaker speaker = new();
    readonly Engine engine;

    public AudioTests() => engine = new Engine(speaker, Content.Find());

    public void Dispose() { }

    void Frames(int count = 1)
    {
        for (var i = 0; i < count; i++) engine.Frame(0.1f);
    }

    [Fact]
    public void EveryDescribedSoundCanBeMadeAndHeard()
    {
        var book = SoundBook.Read(Content.Find());
        Assert.NotEmpty(book.Patches);
        Assert.All(book.Patches.Keys, name => Assert.Contains(book.GetNoise(name), sample => Math.Abs((int)sample) > 1600));
        var calls = book.Scores.Values.SelectMany(score => score.Parts).Where(part => part.Every > 0).Select(part => part.Patch);
        var noises = book.Events.SelectMany(rule => rule.Patches).Concat(calls).Distinct()
            .Sum(name => (long)book.GetNoise(name).Length);
        var longest = 0L;
        foreach (var name in book.Scores.Keys)
        {
            var piece = book.GetMusic(name);
            Assert.Contains(piece, sample => Math.Abs((int)sample) > 1600);
            // Its end flows into its beginning.
            Assert.InRange(Math.Abs(piece[0] - piece[^2]), 0, piece.Zip(piece.Skip(2), (one, next) => Math.Abs(one - next)).Max());
            // Another piece may still be fading out.
            longest = Math.Max(longest, piece.Length);
            Assert.InRange(sizeof(short) * (noises + book.MusicLength + longest), 0, 95_000_000);
        }
    }

    [Theory]
    [InlineData("MUS_Menu_Play", "MenuScene")]
    [InlineData("MUS_Battle_Play", "BattleHeat")]
    [InlineData("MUS_Dragon_Play", "BattleHeat")]
    [InlineData("ENV_Local_Start", "Environment")]
    public void EachPlaceAndMomentHasAPieceThatExists(string music, string group)
    {
        var book = SoundBook.Read(Content.Find());
        var rule = book.Find(music)!;
        Assert.Equal(group, rule.Follows);
        Assert.All(rule.Values.Values, piece => Assert.Contains(piece.Split('/')[0], book.Scores.Keys));
    }

    [Fact]
    public void NoMusicIsMadeAnewOnTheWayThroughAFightAndBack()
    {
        var book = SoundBook.Read(Content.Find());
        string[] way = ["hub", "clearing", "map", "heights", "battle", "orchard", "victory"];
        var heard = way.Select(book.GetMusic).ToArray();
        Assert.All(way.Select(book.GetMusic).Zip(heard), pair => Assert.Same(pair.Second, pair.First));
    }

    [Theory]
    [InlineData("MUS_Battle_Play", 0, 0)]
    [InlineData("MUS_Battle_Play", 5, 3)]
    [InlineData("MUS_Battle_Play", 10, -4)]
    [InlineData("MUS_Dragon_Play", 21, 0)]
    [InlineData("MUS_Victory_Play", 2, 0)]
    public void GemsJoinInTheHarmonyOfTheMusic(string music, int bar, int stepsHigher)
    {
        engine.Audio.Post(music);
        Frames(2);
        var book = SoundBook.Read(Content.Find());
        var score = book.Scores[book.Find(music)!.Music!];
        speaker.Place = (bar + 0.5) * score.StepsPerBar * 60 / score.Tempo * Band.Rate;
        engine.Audio.Post("GemsJoin");
        Frames();
        Assert.Equal(stepsHigher, 12 * MathF.Log2(speaker.LastPitch), 0.01f);
    }

    /// <summary>Small loudspeakers have no low tones.</summary>
    [Fact]
    public void EachBlowIsHeardOnALaptopAndLargeOnesMost()
    {
        var book = SoundBook.Read(Content.Find());
        var blows = book.Events.Where(rule => rule.Event.EndsWith("_Strike", StringComparison.Ordinal) && rule.Patch != null)
            .ToDictionary(rule => rule.Event, rule => MeasureHigh(rule));
        Assert.All(blows, blow => Assert.True(blow.Value > MeasureHigh(book.Find("Gem_002_Break")!), blow.Key));
        Assert.True(blows["BridgeOgre_Strike"] > blows.Where(blow => book.Find(blow.Key)!.Patch != "slam").Max(blow => blow.Value));
        Assert.Distinct(new[] { "TollGoose", "AppleThief", "BridgeOgre" }.Select(name => book.Find(name + "_Strike")!.Patch));

        float MeasureHigh(SoundRule rule)
        {
            const float Smoothing = 0.055f;
            var low = 0f;
            var lower = 0f;
            float[] high = [.. book.GetNoise(rule.Patch!).Where((_, at) => at % 2 == 0).Select(sample =>
            {
                var all = sample / 32768f * rule.Volume;
                low += (all - low) * Smoothing;
                lower += (all - low - lower) * Smoothing;
                return all - low - lower;
            })];
            Array.Resize(ref high, Synth.SamplesPerSecond * 2 / 5);
            return Loudness.Measure(high, high, Synth.SamplesPerSecond);
        }
    }

    [Theory]
    [InlineData("battle")]
    [InlineData("boss")]
    public void MusicGetsLouderWithItsStrength(string title)
    {
        var book = SoundBook.Read(Content.Find());
        var loudness = Enumerable.Range(1, 3).Select(strength => Measure(book.GetMusic($"{title}/{strength}"))).ToArray();
        Assert.All(loudness.Zip(loudness.Skip(1)), pair => Assert.Equal(1, pair.Second - pair.First, 0.2f));

        static float Measure(short[] samples) => Loudness.Measure(Side(samples, 0), Side(samples, 1), Band.Rate);
        static float[] Side(short[] samples, int side) => [.. samples.Where((_, at) => at % 2 == side).Select(sample => sample / 32768f)];
    }

    [Theory]
    [InlineData("PlayNextDrop", "RewardRarity", "RewardRarity_02", "RewardRarity_03", "RewardRarity_04", "RewardRarity_05")]
    [InlineData("Chest_Open", "CacheRarity", "CacheRarity_01", "CacheRarity_02", "CacheRarity_03", "CacheRarity_04")]
    public void WhatIsRarerRingsLongerAndIsNotSuddenlyLoud(string sound, string group, params string[] rarities)
    {
        short[][] heard = [.. rarities.Select(rarity =>
        {
            engine.Audio.SetState(group, rarity);
            engine.Audio.Post(sound);
            Frames(2);
            return speaker.LastSamples;
        })];
        Assert.All(heard.Zip(heard.Skip(1)), pair =>
        {
            Assert.True(pair.First.Length < pair.Second.Length);
            Assert.InRange(Measure(pair.Second) - Measure(pair.First), -1, 3);
        });

        static float Measure(short[] samples)
        {
            float[] begin = [.. samples.Where((_, at) => at % 2 == 0).Select(sample => sample / 32768f)];
            Array.Resize(ref begin, Synth.SamplesPerSecond * 2 / 5);
            return Loudness.Measure(begin, begin, Synth.SamplesPerSecond);
        }
    }

    [Theory]
    [InlineData("OpenCache", "CacheType", "Cache_Regular", "Cache_Story")]
    [InlineData("Chest_Rattle", "RewardCount", "RewardCount_03", "RewardCount_07")]
    [InlineData("Reward_Spell", "RewardElement", "None", "RewardElement_02")]
    public void ChestsAndFindsSoundLikeWhatTheyAre(string sound, string group, string usual, string special)
    {
        Assert.NotSame(Hear(usual), Hear(special));

        short[] Hear(string value)
        {
            engine.Audio.SetState(group, value);
            engine.Audio.Post(sound);
            Frames(2);
            return speaker.LastSamples;
        }
    }

    [Fact]
    public void AFigureSoundsByItsOwnWeightWeaponAndStrength()
    {
        var (ogre, goblin) = (SceneObject.Create("ogre"), SceneObject.Create("goblin"));
        engine.Audio.Post("_Switch_BridgeOgre", ogre);
        engine.Audio.Post("_Switch_HedgeGoblin", goblin);
        engine.Audio.SetSwitch("WeaponType", "Staff", goblin);
        Assert.NotSame(Hear("Impact_Ground", goblin).Samples, Hear("Impact_Ground", ogre).Samples);
        Assert.NotSame(Hear("Impact_None", ogre).Samples, Hear("Impact_None", goblin).Samples);
        var swing = Hear("Foley_Woosh", goblin);
        engine.Audio.SetParameter("WooshDuration", 2);
        Assert.True(Hear("Foley_Woosh", goblin).Samples.Length > swing.Samples.Length);
        var usual = Hear("Impact_Ground", goblin);
        engine.Audio.SetParameter("ImpactIntensity", 0.5f, goblin);
        Assert.Equal((usual.Samples, usual.Volume / 2), Hear("Impact_Ground", goblin));

        (short[] Samples, float Volume) Hear(string sound, SceneObject on)
        {
            engine.Audio.Post(sound, on);
            Frames(2);
            return (speaker.LastSamples, speaker.Voices[speaker.Started]);
        }
    }

    [Fact]
    public void EachColourOfGemsBreaksInItsOwnWay()
    {
        var book = SoundBook.Read(Content.Find());
        Assert.Distinct(Enumerable.Range(0, 6).Select(type => book.Find($"Gem_00{type}_Break")!.Patch));
    }

    /// <summary>Nobody hears the same two minutes twice, and each run is the same.</summary>
    [Fact]
    public void WhatIsHeardNowAndThenNeverComesInTheSameOrder()
    {
        Assert.All(SoundBook.Read(Content.Find()).Find("ENV_Local_Start")!.Values.Keys, place =>
        {
            var first = Listen(place);
            var second = Listen(place);
            Assert.True(first.Length > 8, place);
            Assert.Equal(first, second);
            for (var apart = 1; apart <= first.Length / 2; apart++)
                Assert.False(first.Skip(apart).Zip(first).All(pair => Math.Abs(pair.First - pair.Second) <= 1), $"{place}: {apart}");
        });

        // The frames between one call and the next.
        static int[] Listen(string place)
        {
            var speaker = new Speaker();
            var audio = new Engine(speaker, Content.Find());
            audio.Audio.SetState("Environment", place);
            audio.Audio.Post("ENV_Local_Start");
            List<int> frames = [];
            for (var (frame, before) = (0, 0); frame < 1200; frame++, before = speaker.Started)
            {
                audio.Frame(0.1f);
                if (speaker.Started > before) frames.Add(frame);
            }
            return [.. frames.Zip(frames.Skip(1), (one, next) => next - one)];
        }
    }

    [Fact]
    public void TheAirOfAPlaceIsNotTheSameWhenItBeginsAnew()
    {
        engine.Audio.SetState("Environment", SoundBook.Read(Content.Find()).Find("ENV_Local_Start")!.Values.Keys.First());
        engine.Audio.Post("ENV_Local_Start");
        Frames(30);
        var heard = new float[8];
        foreach (ref var volume in heard.AsSpan())
        {
            Frames(110);
            volume = speaker.Voices[1];
        }
        Assert.Distinct(heard);
    }

    [Fact]
    public void MusicGoesOnWhereItWasLeft()
    {
        engine.Audio.SetState("MenuScene", "Hub");
        engine.Audio.Post("MUS_Menu_Play");
        Frames(20);
        engine.Audio.SetState("MenuScene", "WorldMap");
        Frames(20);
        engine.Audio.SetState("MenuScene", "Hub");
        Frames(20);
        Assert.Equal(Speaker.PlaceWhenStopped, speaker.LastPlace);
    }

    /// <summary>A screen may close while the map below it comes back.</summary>
    [Fact]
    public void TheAirThatWasAskedForLastIsHeardHoweverQuicklyItChanges()
    {
        engine.Audio.SetState("Environment", "ENV_0001");
        foreach (var air in new[] { "ENV_Map_Start", "ENV_Local_Start", "ENV_Map_Start" }) engine.Audio.Post(air);
        Frames(2);
        Assert.Equal((true, false), (engine.Audio.IsPlaying("ENV_Map_Start", null), engine.Audio.IsPlaying("ENV_Local_Start", null)));
    }

    [Fact]
    public void WhatHappensAtOnceIsOneNoise()
    {
        for (var gem = 0; gem < 10; gem++) engine.Audio.Post($"Gem_00{gem % 6}_Break");
        Frames();
        Assert.Equal(1, speaker.Started);
    }

    [Fact]
    public void SoundsEndWithTheirObjectAndUnknownOnesAreSilent()
    {
        var on = SceneObject.Create("bell");
        Assert.NotEqual(0u, engine.Audio.Post("Impact_Blade", on));
        Frames();
        // However many others there are.
        for (var i = 0; i < 40; i++) engine.Audio.Post("GenericButtonDown", on);
        Assert.True(engine.Audio.IsPlaying("Impact_Blade", on));
        on.Destroy();
        Frames(20);
        Assert.Empty(speaker.Voices);
        Assert.Equal(0u, engine.Audio.Post("Nobody_Knows_This"));
    }

    [Fact]
    public void MusicReplacesMusicAndFollowsItsState()
    {
        engine.Audio.Post("MUS_Menu_Play");
        Frames(20);
        Assert.Equal((1, 1), (speaker.Started, speaker.Voices.Count));
        engine.Audio.SetState("BattleHeat", "Heat_02");
        engine.Audio.Post("MUS_Battle_Play");
        Frames(20);
        Assert.Equal((2, 1), (speaker.Started, speaker.Voices.Count));
        engine.Audio.SetState("BattleHeat", "Heat_03");
        Frames(20);
        Assert.Equal((3, 1), (speaker.Started, speaker.Voices.Count));
        engine.Audio.SetParameter("Volume_Music", 0);
        Frames();
        Assert.Equal(0, speaker.Voices.Values.Single());
    }

    [Fact]
    public void APieceThatWasNeverHeardLeavesNothingPlaying()
    {
        engine.Audio.Post("MUS_Menu_Play");
        Frames(20);
        engine.Audio.SetState("MenuScene", "WorldMap");
        engine.Audio.SetState("MenuScene", "Title");
        Frames(20);
        Assert.Single(speaker.Voices);
        engine.Audio.Post("BattleVictory");
        Frames(40);
        // The fanfare, and what is heard after it.
        Assert.Equal(2, speaker.Voices.Count);
    }

    sealed class Speaker : IHost, ISoundDevice
    {
        public Dictionary<int, float> Voices { get; } = [];
        public const double PlaceWhenStopped = 1234;
        public int Started { get; private set; }
        public float LastPitch { get; private set; }
        public short[] LastSamples { get; private set; } = [];
        public double Place { get; set; }
        public double LastPlace { get; private set; }
        public string Clipboard { get; set; } = "";
        public ISoundDevice Sound => this;
        public bool OpenLink(string address) => true;
        public void Quit() { }

        public int Play(short[] samples, float volume, float pitch, bool loop, double place, int after, float side)
        {
            LastPlace = place;
            LastPitch = pitch;
            LastSamples = samples;
            Voices[++Started] = volume;
            return Started;
        }

        public void Set(int voice, float volume, float pitch) => Voices[voice] = volume;
        public double GetPlace(int voice) => Place;
        public double Stop(int voice)
        {
            Voices.Remove(voice);
            return PlaceWhenStopped;
        }

        public bool IsPlaying(int voice) => Voices.ContainsKey(voice);
    }
}
