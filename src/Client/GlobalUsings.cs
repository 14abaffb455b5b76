global using Ostrevan.Client.Tools;
global using Ostrevan.Utility;
global using Reltor;
global using Tabletop;
global using AssetReferenceAnimationEffectData = Ostrevan.Client.AssetReference<Ostrevan.Client.SOAnimationEffectData>;
global using AssetReferenceAnimatorController = Ostrevan.Client.AssetReference<Tabletop.AnimatorController>;
global using AssetReferenceEffectData = Ostrevan.Client.AssetReference<Ostrevan.Client.SOEffectData>;
global using AssetReferenceSpellEffectData = Ostrevan.Client.AssetReference<Ostrevan.Client.SOSpellEffectData>;
