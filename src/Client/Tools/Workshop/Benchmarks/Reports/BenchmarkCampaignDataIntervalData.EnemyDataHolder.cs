namespace Ostrevan.Client;

public sealed partial class BenchmarkCampaignDataIntervalData
{
    public sealed partial class BattleDataHolder
    {
        /// <summary>An opponent as he entered the fight.</summary>
        public sealed class EnemyDataHolder
        {
            public enum EnemyType { Normal, Elite, MiniBoss, Boss, Epic, Count }

            public int EnemyId;
            public string? EnemyName;
            public int BattleCharacterId;
            public int Level;
            public int EliteLevel;
            public EnemyType Type;
            public int Armor;
            public int Resistance;
            public int Life;
            public int Damage;
            public int TurnsTaken;
            public List<SpellDataHolder>? Spells;

            public EnemyDataHolder()
            {
            }

            public EnemyDataHolder(PuzzleCharacter character)
            {
                Armor = character.Armor.Current;
                Resistance = character.Resistance.Current;
                Life = character.LifePoints.Current;
                if (character.CharacterProgress is not { } data) return;
                Level = data.Level;
                EliteLevel = data.EliteLevel;
                Damage = character.Stats.Damage + character.Stats.Power;
                Type = data.IsBoss ? EnemyType.Boss
                    : data.IsMiniBoss ? EnemyType.MiniBoss
                    : data.IsElite ? EnemyType.Elite
                    : data.IsEpic() ? EnemyType.Epic : EnemyType.Normal;
                foreach (var (i, spell) in (character.HasSpells ? data.Spells ?? [] : []).Index())
                {
                    if (spell != null) (Spells ??= []).Add(new SpellDataHolder(spell, character.GetSpellDamage(i)));
                }
            }

            public sealed class SpellDataHolder(SpellDataProgress spell, int damage)
            {
                public int SpellId = spell.SpellId;
                public int Level = spell.Level;
                public int Damage = damage;
                public int Rarity = spell.CurrentRarity;
                public int ManaCost = spell.TotalManaCost;
                public int Power = spell.TotalPower;
            }
        }
    }
}
