namespace Ostrevan.Client.Tools.Gallery;

sealed class Attack
{
    public float Cooldown { get; set; }
    public int Power { get; set; }
}
