namespace Morvane.Content;

/// <summary>How rooms answer, and how much of the level's air is heard in them.</summary>
internal static class RoomAcoustics
{
    public static readonly ReverbPreset room = new();

    private static readonly ReverbPreset hall = new() { decayTime = 1.8f, room = -500f };
    private static readonly ReverbPreset closet = new() { decayTime = 0.4f, room = -1200f };
    private static readonly ReverbPreset truck = new() { decayTime = 0.5f, room = -900f };
    private static readonly ReverbPreset iceCave = new() { decayTime = 2.8f, room = -400f };

    private static readonly RoomAmbience open = new() { volume = 1f };
    private static readonly RoomAmbience small = new() { volume = 0.6f };
    private static readonly RoomAmbience shut = new() { volume = 0.3f };

    public static void Give(RoomVolume volume, Module.Type type, bool isCold)
    {
        volume.RoomAmbience = type == Module.Type.DeadEnd ? small : open;
        volume.ReverbPreset = type switch
        {
            Module.Type.DeadEnd => closet,
            Module.Type.Extraction => isCold ? iceCave : hall,
            _ => room,
        };
    }

    /// <summary>Standing, the truck keeps the level's air out. Driving, the air is its own engine.</summary>
    public static void GiveTruck(RoomVolume volume, bool isDriving) =>
        (volume.RoomAmbience, volume.ReverbPreset) = (isDriving ? open : shut, truck);
}
