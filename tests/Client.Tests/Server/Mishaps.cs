using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What the player was about to do has been overtaken: the game was begun anew.</summary>
sealed class InterruptedException : Exception;

/// <summary>Lets something go wrong in the middle of battles, again and again.</summary>
/// <param name="happen">Does it, and says whether the player has to look anew what there is to do; nothing when it cannot happen
/// now.</param>
sealed class Mishaps(PlayedGame game, int seed, int framesBetween, Func<bool?> happen)
{
    readonly Random random = new(seed);
    int framesLeft;

    public int Count { get; private set; }

    bool IsInBattle => game.Shell.NetClient?.GetState() == ReltorClient.State.CONNECTED
        && MenuSystem.Get(MenuSystem.LayerType.Primary)?.HasMenuOfType<BattleGameController>() == true;

    public void Begin() => game.Mishap = () =>
    {
        if (!IsInBattle || framesLeft-- > 0) return;
        framesLeft = random.Next(2 * framesBetween);
        var others = game.Mishap;
        game.Mishap = null;
        try
        {
            if (happen() is not { } isNew) return;
            Count++;
            if (isNew) throw new InterruptedException();
        }
        finally
        {
            game.Mishap = others;
        }
    };
}
