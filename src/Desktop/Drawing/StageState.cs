namespace Ostrevan.Desktop.Drawing;

enum StageState
{
    None,
    /// <summary>There is no picture of it yet.</summary>
    Dark,
    Shown,
}
