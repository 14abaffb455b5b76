using System.Globalization;
using System.Text;
using static Ostrevan.BattleEventLuaObjectBase;

namespace Ostrevan;

public partial class CharacterDataProgress
{
    public int OnPrecreateBigGem(int locationGemId, GemColor color, int bigGemLevel)
    {
        foreach (var hook in HooksOf(HashOnPrecreateBigGem))
            bigGemLevel = hook.InvokeOnPrecreateBigGem(
                OwnerId, locationGemId, color, bigGemLevel, hook.LuaRarityIndex, hook.LuaElementIndex);
        return bigGemLevel;
    }

    public int OnOpponentPrecreateBigGem(int locationGemId, GemColor color, int bigGemLevel)
    {
        foreach (var hook in HooksOf(HashOnOpponentPrecreateBigGem))
            bigGemLevel = hook.InvokeOnOpponentPrecreateBigGem(
                OwnerId, locationGemId, color, bigGemLevel, hook.LuaRarityIndex, hook.LuaElementIndex);
        return bigGemLevel;
    }

    public void OnCreateBigGem(int locationGemId, GemColor color, int bigGemLevel)
    {
        foreach (var hook in HooksOf(HashOnCreateBigGem))
            hook.InvokeOnCreateBigGem(
                OwnerId, locationGemId, color, bigGemLevel, hook.LuaRarityIndex, hook.LuaElementIndex);
    }

    public void OnOpponentCreateBigGem(int locationGemId, GemColor color, int bigGemLevel)
    {
        foreach (var hook in HooksOf(HashOnOpponentCreateBigGem))
            hook.InvokeOnOpponentCreateBigGem(
                OwnerId, locationGemId, color, bigGemLevel, hook.LuaRarityIndex, hook.LuaElementIndex);
    }

    public void OnMatchBigGem(int locationGemId, GemColor color, int bigGemLevel)
    {
        foreach (var hook in HooksOf(HashOnMatchBigGem))
            hook.InvokeOnMatchBigGem(
                OwnerId, locationGemId, color, bigGemLevel, hook.LuaRarityIndex, hook.LuaElementIndex);
    }

    public void OnOpponentMatchBigGem(int locationGemId, GemColor color, int bigGemLevel)
    {
        foreach (var hook in HooksOf(HashOnOpponentMatchBigGem))
            hook.InvokeOnOpponentMatchBigGem(
                OwnerId, locationGemId, color, bigGemLevel, hook.LuaRarityIndex, hook.LuaElementIndex);
    }

    public void OnDestroyGems(int[]? destroyedGemIds, int[]? colorIndicies)
    {
        foreach (var hook in HooksOf(HashOnDestroyGems))
            hook.InvokeOnDestroyGems(
                OwnerId, destroyedGemIds, colorIndicies, hook.LuaRarityIndex, hook.LuaElementIndex);
    }

    public void OnOpponentDestroyGems(int[]? destroyedGemIds, int[]? colorIndicies)
    {
        foreach (var hook in HooksOf(HashOnOpponentDestroyGems))
            hook.InvokeOnOpponentDestroyGems(
                OwnerId, destroyedGemIds, colorIndicies, hook.LuaRarityIndex, hook.LuaElementIndex);
    }

    public void OnMatchColumn(MatchData matchData)
    {
        foreach (var hook in HooksOf(HashOnMatchColumn))
            hook.InvokeOnMatchColumn(OwnerId, matchData, hook.LuaRarityIndex, hook.LuaElementIndex);
    }

    public void OnOpponentMatchColumn(MatchData matchData)
    {
        foreach (var hook in HooksOf(HashOnOpponentMatchColumn))
            hook.InvokeOnOpponentMatchColumn(OwnerId, matchData, hook.LuaRarityIndex, hook.LuaElementIndex);
    }

    public void OnMatchRow(MatchData matchData)
    {
        foreach (var hook in HooksOf(HashOnMatchRow))
            hook.InvokeOnMatchRow(OwnerId, matchData, hook.LuaRarityIndex, hook.LuaElementIndex);
    }

    public void OnOpponentMatchRow(MatchData matchData)
    {
        foreach (var hook in HooksOf(HashOnOpponentMatchRow))
            hook.InvokeOnOpponentMatchRow(OwnerId, matchData, hook.LuaRarityIndex, hook.LuaElementIndex);
    }

    public int[]? OnReceiveMana(int[]? manaGainedPerSource)
    {
        foreach (var hook in HooksOf(HashOnReceiveMana))
            manaGainedPerSource = hook.InvokeOnReceiveMana(
                OwnerId, manaGainedPerSource, hook.LuaRarityIndex, hook.LuaElementIndex);
        return manaGainedPerSource;
    }

    public void OnMatchGems(int matchCount, GemColor color, int matchSize, StringBuilder deepLog)
    {
        foreach (var hook in HooksOf(HashOnMatchGems))
        {
            TraceMatch(hook, matchCount, color, matchSize, deepLog);
            hook.InvokeOnMatchGems(
                OwnerId, matchCount, color, matchSize, deepLog, hook.LuaRarityIndex, hook.LuaElementIndex);
        }
    }

    public void OnOpponentMatchGems(int matchCount, GemColor color, int matchSize, StringBuilder deepLog)
    {
        foreach (var hook in HooksOf(HashOnOpponentMatchGems))
        {
            TraceMatch(hook, matchCount, color, matchSize, deepLog);
            hook.InvokeOnOpponentMatchGems(
                OwnerId, matchCount, color, matchSize, deepLog, hook.LuaRarityIndex, hook.LuaElementIndex);
        }
    }

    void TraceMatch(
        BattleEventLuaObjectBase hook, int matchCount, GemColor color, int matchSize, StringBuilder deepLog)
    {
        if (hook is ItemDataProgress item)
            deepLog.Append(item.AbilityLuaAddress).Append(' ');
        deepLog.Append(
            CultureInfo.InvariantCulture,
            $"{OwnerId} {matchCount} {color} {matchSize} {hook.LuaRarityIndex} {hook.LuaElementIndex}\n");
    }
}
