using System.Numerics;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

public sealed class SwapAimTests(ServerContentFixture fixture)
{
    const float Length = 80, Tremble = 1;

    /// <summary>Also where only a neighbour aslant would make a match.</summary>
    [Fact]
    public void AStraightDragIsStraightWhicheverWayTheHandTrembles()
    {
        HashSet<string> aslant = [];
        for (var seed = 1u; seed <= 20; seed++)
        {
            using var host = new BattleHost(
                DataManager<BattleData>.Get(400037)!, GearScoreDataManager.GetDataByLevel(10), fixture.Content, seed) { AsksPlayer = true };
            host.Join(memberId: 1, "Hero", SampleHeroes.Create(1, 20), GameplayType.ActionPoints);
            var game = (BattleGame)host.Instance.GetPuzzleGameByMemberId(1)!;
            var aim = new SwapAim(game, game.Variables);
            for (var x = 1; x < game.PuzzleBoard.BoardWidth - 1; x++)
                for (var y = 1; y < game.PuzzleBoard.BoardHeight - 1; y++)
                {
                    var gem = new PuzzleGem();
                    gem.UpdateGemId(game.PuzzleBoard.GetGem(x, y)!.Id);
                    foreach (var way in (Point[])[new(0, 1), new(1, 0), new(0, -1), new(-1, 0)])
                        foreach (var tremble in (float[])[-Tremble, Tremble])
                        {
                            var drag = new Vector2(way.X, way.Y) * Length + new Vector2(way.Y, way.X) * tremble;
                            if (aim.FindCell(gem, drag) != new Point(x, y) + way) aslant.Add($"{drag}");
                        }
                }
        }
        Assert.Equal([], aslant);
    }
}
