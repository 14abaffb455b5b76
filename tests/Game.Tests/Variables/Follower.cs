/*
 * Builds a follower from a type, level and rarity, without an account around it.
 */
using Ostrevan.Game.Tests.Accounts;

namespace Ostrevan.Game.Tests.Variables;

static class Follower
{
    public static BuildingResource Of(string type, int level, int rarity = 0) =>
        (BuildingResource)new TestResource(type) { { "Level", level }, { "CurrentRarity", rarity } }.View;
}
