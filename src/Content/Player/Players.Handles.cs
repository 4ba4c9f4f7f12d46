namespace Morvane.Content;

/// <summary>What friends can hold on a player.</summary>
public static partial class Players
{
    private static readonly PropShape tap = new("Tap", static kit =>
    {
        kit.Box(0f, -0.015f, 0f, 0.03f, 0.03f, 0.1f, Looks.Brass);
        kit.Box(0f, 0.02f, 0f, 0.12f, 0.02f, 0.02f, new Look(Surface.Smooth, 0.8f, 0.1f, 0.08f));
        kit.Box(0f, 0.02f, 0f, 0.02f, 0.02f, 0.12f, new Look(Surface.Smooth, 0.8f, 0.1f, 0.08f));
    });

    private static readonly PropShape windingKey = new("Winding Key", static kit =>
    {
        kit.Box(0f, -0.01f, 0.05f, 0.02f, 0.02f, 0.12f, Looks.Brass);
        kit.Turned(0.045f, -0.02f, 0f, Looks.Brass, 10, (0.02f, 0f), (0.045f, 0.01f), (0.045f, 0.03f), (0.02f, 0.04f));
        kit.Turned(-0.045f, -0.02f, 0f, Looks.Brass, 10, (0.02f, 0f), (0.045f, 0.01f), (0.045f, 0.03f), (0.02f, 0.04f));
    });

    /// <summary>At the back of the head: who holds it gives of his own health.</summary>
    private static PlayerHealthGrab HealthTap(SceneObject item, PlayerAvatar player, Porter porter)
    {
        var handle = item.Add<PlayerHealthGrab>();
        handle.playerAvatar = player;
        handle.followTransform = porter.tapPlace = Carried(porter, "Tap Place", "head", Porter.TapOf(PorterLook.Kettle.Head)).Transform;
        handle.hideTransform = item.Child("Tap").Transform;
        tap.Show(handle.hideTransform.Object);
        handle.hideCurve = Curves.Fall;
        (handle.staticGrabObject, handle.physCollider) = Handle(item, 0.15f, middle: 0.09f); // with the glass over it
        return handle;
    }

    /// <summary>In the back: who winds it gives new strength to run.</summary>
    private static void WindingKey(SceneObject item, PlayerAvatar player, Porter porter)
    {
        var battery = item.Add<PlayerBattery>();
        battery.playerAvatar = player;
        battery.batteryPlacement = porter.keyPlace = Carried(porter, "Key Place", "body", PorterLook.Kettle.Coat.Key).Transform;
        Sounds.Fill(battery);
        battery.mesh = windingKey.Show(item);
        (battery.staticGrabObject, battery.physCollider) = Handle(item, 0.12f);
    }

    private static (StaticGrabObject Target, Collider Solid) Handle(SceneObject item, float radius, float middle = 0f)
    {
        (item.Tag, item.Layer) = (Tags.PhysGrabObject, Layers.StaticGrabObject);
        var body = item.Add<Rigidbody>(); // what moves without one counts as a part of the level
        (body.IsKinematic, body.Passes) = (true, static _ => true); // nobody walks against it, nor strikes it with what he lifts himself
        var solid = item.Add<SphereCollider>();
        (solid.Radius, solid.Center) = (radius, middle * Vector3.UnitY);
        var target = item.Add<StaticGrabObject>();
        target.colliderTransform = item.Transform;
        return (target, solid);
    }
}
