namespace Morvane;

/// <summary>The canvas that opened pages hang on.</summary>
public sealed class MenuHolder : Component
{
    public static MenuHolder instance => World.Find<MenuHolder>();
}
