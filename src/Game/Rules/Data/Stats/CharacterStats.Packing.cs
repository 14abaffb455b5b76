namespace Ostrevan;

/// <summary>The short binary form: every number in a fixed order, without counts or markers.</summary>
public partial class CharacterStats
{
    static readonly StatField[] PackedOrder =
    [
        .. new[]
        {
            nameof(Power), nameof(Vitality), nameof(Masteries), nameof(Armor), nameof(Resistance), nameof(Damage),
            nameof(Block), nameof(CriticalHitChance), nameof(CriticalHitDamage), nameof(EliteDamageBonus),
            nameof(ElementalDamageBonus), nameof(StartMana), nameof(DamageBoost), nameof(BlockChanceBonus),
            nameof(BlockAmountBonus), nameof(EliteDamageProtection), nameof(ElementalDamageProtection),
            nameof(MeleeDamageProtection), nameof(MissileDamageProtection), nameof(Speed), nameof(LifeBonus),
            nameof(ExperienceBonus), nameof(CoinBonus), nameof(HealingBoost), nameof(HonorBonus),
        }.Select(name => CharacterStatFields.ByName[name]),
    ];

    public CharacterStats(Blob blob)
    {
        foreach (var field in PackedOrder)
            Unpack(blob, field);
    }

    public void Pack(Blob blob)
    {
        foreach (var field in PackedOrder)
            Pack(blob, field);
    }

    void Pack(Blob blob, StatField field)
    {
        switch (field)
        {
            case StatField<int> number:
                blob.Pack(number.Of(this));
                break;
            case StatField<float> number:
                blob.Pack(number.Of(this));
                break;
            case StatField<int[]?> array:
                for (var i = 0; i < array.Length; i++)
                    blob.Pack(array.Of(this)?.ElementAtOrDefault(i) ?? 0);
                break;
            case StatField<float[]?> array:
                for (var i = 0; i < array.Length; i++)
                    blob.Pack(array.Of(this)?.ElementAtOrDefault(i) ?? 0f);
                break;
        }
    }

    void Unpack(Blob blob, StatField field)
    {
        switch (field)
        {
            case StatField<int> number:
                number.Of(this) = blob.UnpackInt();
                break;
            case StatField<float> number:
                number.Of(this) = blob.UnpackFloat();
                break;
            case StatField<int[]?> array:
                array.Of(this) = [.. Enumerable.Range(0, array.Length).Select(_ => blob.UnpackInt())];
                break;
            case StatField<float[]?> array:
                array.Of(this) = [.. Enumerable.Range(0, array.Length).Select(_ => blob.UnpackFloat())];
                break;
        }
    }
}
