using Ostrevan.Client;
using Ostrevan.Server.Battles;

namespace Ostrevan.Desktop.Tests.Hearing;

public sealed class FightSoundTests
{
    const int LongestFight = 300, SecondsAfter = 12;
    const float Silence = 0.001f, Loudest = 0.85f;

    /// <summary>Two enemies, spells and wounds; then the results.</summary>
    [Fact]
    public void A_whole_fight_can_be_heard()
    {
        var listener = new Listener();
        Game.OpenBattle(new BattleSetup(BattleId: 400003, HeroId: 1, HeroLevel: 0, Seed: 1), moves: 200);
        while (MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu is not BattleGameController { IsGameOver: true })
        {
            Assert.True(listener.Seconds < LongestFight, "The fight never ends.");
            listener.Step();
        }
        listener.Listen(SecondsAfter);

        var book = SoundBook.Read(Content.Find());
        Assert.Empty(listener.Events.Select(posted => posted.Name).Distinct().Where(name => book.Find(name) == null));
        Assert.True(listener.Heard.Max(MathF.Abs) < Loudest);
        Assert.Empty(listener.FindSilence(from: 3, Silence));
        // Ten gems that break together are one noise.
        foreach (var same in listener.Begun.GroupBy(sound => sound.Samples))
            Assert.DoesNotContain(same.Zip(same.Skip(1)), pair => pair.Second.Seconds - pair.First.Seconds < 0.03);
    }
}
