using Ostrevan.Client;
using Ostrevan.Server.Battles;

namespace Ostrevan.Desktop.Tests.Hearing;

public sealed class FightSoundTests
{
    const int LongestFight = 300, SecondsAfter = 12;
    const float Silence = 0.001f, Loudest = 0.85f;
    /// <summary>In samples: only the music of the battle is longer.</summary>
    const int LongPiece = 4_000_000;

    /// <summary>Two enemies, and then the results.</summary>
    [Fact]
    public void AWholeFightCanBeHeard()
    {
        using var listener = new Listener();
        HashSet<float> softer = [];
        listener.Engine.Audio.Posted += (name, _) =>
        {
            if (name == "GemSlide") softer.Add(listener.Engine.Audio.GetParameter("EnemysTurn"));
        };
        Game.OpenBattle(new BattleSetup(BattleId: 400006, HeroId: 1, HeroLevel: 0, Seed: 1), moves: 200);
        while (MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu is not BattleGameController { IsGameOver: true })
        {
            Assert.True(listener.Seconds < LongestFight, "The fight never ends.");
            listener.Step();
        }
        listener.Listen(SecondsAfter);

        var book = SoundBook.Read(Content.Find());
        Assert.DoesNotContain(listener.Events, posted => book.Find(posted.Name) == null);
        string[] heard = [.. listener.Events.Select(posted => posted.Name)];
        string[] expected =
            ["_Attack", "_Strike", "_Hit", "_Dead", "Cascade0", "GemsFall", "ManaArrives", "SpellReady", "PlayerTurn", "BattleVictory"];
        Assert.All(expected, part => Assert.Contains(heard, name => name.EndsWith(part, StringComparison.Ordinal)));
        // The enemy's gems are heard behind one's own.
        Assert.Equal([0, 4], softer.Order());
        Assert.True(listener.Heard.Max(MathF.Abs) < Loudest);
        Assert.Empty(listener.FindSilence(from: 3, Silence));
        // It grows when the first enemy falls.
        Assert.True(listener.Begun.Where(sound => sound.Samples.Length > LongPiece).DistinctBy(sound => sound.Samples).Count() > 1);
        // Ten gems that break together are one noise. Crickets may chirp together.
        var answers = listener.Begun.Where(sound => listener.Events.Exists(posted => posted.Seconds == sound.Seconds));
        foreach (var same in answers.GroupBy(sound => sound.Samples))
            Assert.DoesNotContain(same.Zip(same.Skip(1)), pair => pair.Second.Seconds - pair.First.Seconds < 0.03);
    }
}
