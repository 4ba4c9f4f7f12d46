namespace Morvane.Content;

public static partial class Players
{
    private static PlayerAvatarVisuals Visuals(SceneObject body, PlayerAvatar player)
    {
        PlayerAvatarVisuals visuals = Joints(body, player);
        Figure(visuals, player);
        AddEffects(visuals);
        return visuals;
    }

    /// <summary>
    /// The body that stands in menus. It looks like a player's and shows his health, but nothing of his hangs on it.
    /// </summary>
    internal static PlayerAvatarVisuals MenuBody(SceneObject body, PlayerAvatar player)
    {
        PlayerAvatarVisuals visuals = Joints(body, player);
        visuals.isMenuAvatar = true;
        DressPorter(visuals, player);
        visuals.effectGetIntoTruck = body.Child("Homecoming").Transform;
        return visuals;
    }

    /// <summary>The joints that the movement of a body is worked out with, and its eyes.</summary>
    private static PlayerAvatarVisuals Joints(SceneObject body, PlayerAvatar player)
    {
        var visuals = body.Add<PlayerAvatarVisuals>();
        visuals.playerAvatar = player;
        visuals.meshParent = body.Child("Porter");
        visuals.PhysRiderPoint = body.World.Templates["Player/Rider Point"];
        visuals.playerAvatarTalkAnimation = body.Add<PlayerAvatarTalkAnimation>();
        visuals.playerAvatarRightArm = body.Add<PlayerAvatarRightArm>();
        visuals.playerAvatarLeftArm = body.Add<PlayerAvatarLeftArm>();
        visuals.playerAvatarTalkAnimation.playerAvatarVisuals = visuals.playerAvatarRightArm.playerAvatarVisuals =
            visuals.playerAvatarLeftArm.playerAvatarVisuals = visuals;
        visuals.playerAvatarTalkAnimation.rotationMaxAngle = 38f;
        body.Add<PlayerAvatarAudioLowpassLogic>();

        var eyes = body.Add<PlayerEyes>();
        visuals.playerEyes = eyes;
        eyes.playerAvatarVisuals = visuals;
        eyes.lookAt = body.Child("Look At").Transform;

        SceneObject head = body.Child("Head");
        head.Transform.LocalPosition = new Vector3(0f, 1.2f, 0f);
        visuals.headLookAtTransform = head.Child("Look").Transform;
        visuals.headUpTransform = head.Child("Up").Transform;
        visuals.headSideTransform = head.Child("Side").Transform;
        SceneObject chest = body.Child("Chest");
        visuals.bodyTopUpTransform = chest.Child("Up").Transform;
        visuals.bodyTopSideTransform = chest.Child("Side").Transform;
        visuals.leanTransform = chest.Child("Lean").Transform;
        visuals.tiltTransform = chest.Child("Tilt").Transform;
        visuals.legTwistTransform = chest.Child("Legs").Transform;
        return visuals;
    }

    private static void AddEffects(PlayerAvatarVisuals visuals)
    {
        visuals.powerupJumpEffect = [Steam(visuals.Object.Child("Jump Steam"), height: 0.1f)];
        visuals.tumbleBreakFreeEffect = [Steam(visuals.Object.Child("Kick Steam"), height: 0.5f)];

        SceneObject homecoming = visuals.Object.Child("Homecoming");
        homecoming.IsActive = false;
        homecoming.Transform.LocalPosition = new Vector3(0f, 0.4f, 0f);
        HealingStars(homecoming).StartsByItself = true;
        visuals.effectGetIntoTruck = homecoming.Transform;
    }

    private static void Figure(PlayerAvatarVisuals visuals, PlayerAvatar player)
    {
        Porter porter = DressPorter(visuals, player);
        player.playerHealth.bodyMaterials = [porter.MaterialOf("Body")];
        player.playerHealth.eyeMaterial = porter.MaterialOf("Eyes");
        player.playerHealth.pupilMaterial = porter.MaterialOf("Pupils");
        player.playerHealth.healthMaterial = porter.MaterialOf("Health");
        player.playerHealth.healthMaterialColor = new Gradient(
            (0f, new Color(1f, 0.08f, 0.05f)), (0.5f, new Color(1f, 0.7f, 0.1f)), (1f, new Color(0.2f, 1f, 0.3f)));
        player.playerHealth.eyeLight = porter.Gleam("head", new Vector3(0f, 0.35f, 0.45f), Color.Black, halo: 0f, range: 3f);

        Carried(porter, "Left Hand", "handL", new Vector3(0f, 0f, 0.06f));
        Carried(porter, "Right Hand", "handR", Porter.TongsTip);
        Carried(porter, "Map Grip", "handR", new Vector3(0f, 0.11f, 0.04f));
    }

    private static Porter DressPorter(PlayerAvatarVisuals visuals, PlayerAvatar player)
    {
        SceneObject figure = visuals.meshParent;
        figure.Transform.LocalScale = new Vector3(Porter.Size);
        var porter = figure.Add<Porter>();
        (porter.visuals, porter.health) = (visuals, player.playerHealth);
        porter.Dress(PorterLook.Kettle.Whole);
        visuals.TTSTransform = Carried(porter, "Words", "head", new Vector3(0f, 0.85f, 0f)).Transform;
        visuals.attachPointJawTop = Carried(porter, "Jaw Top", "head", new Vector3(0f, 0.2f, 0.2f)).Transform;
        visuals.attachPointJawBottom = Carried(porter, "Jaw Bottom", "jaw", new Vector3(0f, 0f, 0.4f)).Transform;
        visuals.attachPointTopHeadMiddle = Carried(porter, "Top Of Head", "head", new Vector3(0f, 0.45f, 0f)).Transform;
        visuals.arenaCrown = Crown(porter);
        return porter;
    }

    private static SceneObject Carried(Porter porter, string name, string bone, Vector3 offset)
    {
        SceneObject item = porter.Object.Child(name);
        porter.Carry(bone, item.Transform, offset);
        return item;
    }

    /// <summary>The left one has the flashlight, the right one the grab beam.</summary>
    private static Transform HandOf(PlayerAvatarVisuals visuals, string hand) => visuals.meshParent.Child(hand).Transform;
}
