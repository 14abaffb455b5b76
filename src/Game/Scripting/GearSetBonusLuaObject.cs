/*
 * Ties a gear set and a piece count to the script whose inherited battle hooks give the bonus.
 * After construction, BeginInit derives the asset address from FileBase and starts the load; the
 * general BeginLoadLuaFile is closed, so the script always belongs to the stored set and count.
 */
using System.Globalization;

namespace Ostrevan;

/// <summary>The bonus that a gear set gives for a number of equipped pieces.</summary>
[BlobPack]
public class GearSetBonusLuaObject : BattleEventLuaObjectBase
{
    [BlobPack] string _GearSet = "";
    [BlobPack] int _SetEffectCount;
    [BlobPack] int _RarityIndex;
    /// <summary>
    /// Starts at -1 like the base default, while the rarity starts at 0.
    /// </summary>
    [BlobPack] int _ElementIndex = -1;

    public GearSetBonusLuaObject()
    {
    }

    public GearSetBonusLuaObject(string setFileBase, int setEffectCount, int setRarityIndex, int setElementIndex)
    {
        _GearSet = setFileBase;
        _SetEffectCount = setEffectCount;
        _RarityIndex = setRarityIndex;
        _ElementIndex = setElementIndex;
    }

    public GearSetBonusLuaObject(string setFileBase, GearSetBonusData bonusData)
        : this(setFileBase, bonusData.GearSetBonusCount, bonusData.RarityIndex, bonusData.ElementIndex)
    {
    }

    public string GearSet => _GearSet;
    public int SetEffectCount => _SetEffectCount;
    /// <summary>
    /// A set "Wolf" with 3 pieces gives "Wolf3"; the invariant culture keeps the number the same on
    /// every system.
    /// </summary>
    public string FileBase => GearSet + SetEffectCount.ToString(CultureInfo.InvariantCulture);
    public override int LuaRarityIndex => _RarityIndex;
    public override int LuaElementIndex => _ElementIndex;

    /// <summary>
    /// The call must name base, since the override below throws.
    /// </summary>
    public void BeginInit(
        LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete) =>
        base.BeginLoadLuaFile(
            AssetAddressConstants.GearSetAbilityAddress(FileBase), luaManager, luaVmid, assets, onComplete);

    /// <summary>
    /// Throws also when called through a base type reference.
    /// </summary>
    public override void BeginLoadLuaFile(
        string filePath, LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete) =>
        throw new NotSupportedException("Please use 'BeginInit' instead of 'BeginLoadLuaFile'");
}
