/*
 * Passes questions about keys and axes to the InputManager, and orders about camera, pointer and
 * lights to the managers that own them. The manager instances are read anew at each call and have
 * to exist by then; only CursorUnlock puts up with a null one. The three inventory questions are
 * put together from the single key questions above them.
 */
namespace Morvane;

public static partial class VexoFunc
{
    /// <summary>
    /// As a property it reads the instance on each use, so a replaced InputManager is picked up at
    /// once. Stored in a field, the old one would stay in use.
    /// </summary>
    private static InputManager Controls => InputManager.instance;

    public static bool InputDown(InputKey key) => Controls.KeyDown(key);

    public static bool InputUp(InputKey key) => Controls.KeyUp(key);

    public static bool InputHold(InputKey key) => Controls.KeyHold(key);

    /// <summary>
    /// One held key of the three is enough.
    /// </summary>
    public static bool InventoryAnyEquipButton() =>
        InputHold(InputKey.Inventory1) || InputHold(InputKey.Inventory2) || InputHold(InputKey.Inventory3);

    /// <summary>
    /// Each key is asked on its own, so pressing a second slot key while the first is still held
    /// counts as well.
    /// </summary>
    public static bool InventoryAnyEquipButtonDown() =>
        InputDown(InputKey.Inventory1) || InputDown(InputKey.Inventory2) || InputDown(InputKey.Inventory3);

    /// <summary>
    /// True as soon as one of the keys is let go, though another may still be held. To learn that
    /// none is held, negate InventoryAnyEquipButton.
    /// </summary>
    public static bool InventoryAnyEquipButtonUp() =>
        InputUp(InputKey.Inventory1) || InputUp(InputKey.Inventory2) || InputUp(InputKey.Inventory3);

    public static Vector2 InputMovement() => Controls.GetMovement();

    public static float InputMovementX() => Controls.GetMovementX();

    public static float InputMovementY() => Controls.GetMovementY();

    public static float InputMouseX() => Controls.GetMouseX();

    public static float InputMouseY() => Controls.GetMouseY();

    public static float InputScrollY() => Controls.GetScrollY();

    public static Vector2 InputMousePosition() => Controls.GetMousePosition();

    /// <summary>No walking for a moment. Repeat it while it lasts.</summary>
    public static void InputDisableMovement() => Controls.DisableMovement();

    /// <summary>No looking about for a moment. Repeat it while it lasts.</summary>
    public static void InputDisableAiming() => Controls.DisableAiming();

    /// <summary>Frees the pointer for a moment. Repeat it while it lasts.</summary>
    public static void CursorUnlock(float _time) => MenuManager.instance?.CursorUnlock(_time);

    public static Camera MainCamera() => GameDirector.instance.MainCamera;

    public static void CameraShake(float strength, float duration) =>
        GameDirector.instance.CameraShake.Shake(strength, duration);

    /// <summary>A sharper shake, for blows.</summary>
    public static void CameraShakeImpact(float strength, float duration) =>
        GameDirector.instance.CameraImpact.Shake(strength, duration);

    /// <summary>
    /// The order of the arguments changes here: ShakeDistance takes both distances before the
    /// position and the duration last. They are plain floats, so a mix-up would compile without
    /// complaint.
    /// </summary>
    public static void CameraShakeDistance(
        Vector3 position, float strength, float duration, float distanceMin, float distanceMax) =>
        GameDirector.instance.CameraShake.ShakeDistance(strength, distanceMin, distanceMax, position, duration);

    /// <summary>
    /// Reorders its arguments as CameraShakeDistance does, but drives CameraImpact.
    /// </summary>
    public static void CameraShakeImpactDistance(
        Vector3 position, float strength, float duration, float distanceMin, float distanceMax) =>
        GameDirector.instance.CameraImpact.ShakeDistance(strength, distanceMin, distanceMax, position, duration);

    /// <summary>Holds the view for a moment. Repeat it while it lasts.</summary>
    public static void CameraOverrideStopAim() => CameraAim.Instance.OverrideAimStop();

    public static void DoNotLookEffect(
        SceneObject _gameObject, bool _vignette = true, bool _zoom = true, bool _saturation = true,
        bool _contrast = true, bool _shake = true, bool _glitch = true) =>
        ForbiddenSight.Look(_gameObject, _zoom, _shake, _glitch);

    public static void LightAdd(PropLight propLight) => LightManager.instance.Add(propLight);

    /// <summary>
    /// Edits the manager's collection directly, where LightAdd goes through a method. Anything
    /// LightManager should do when a light leaves would have to be called from here too.
    /// </summary>
    public static void LightRemove(PropLight propLight) => LightManager.instance.propLights.Remove(propLight);

    public static void LightManagerSetCullTargetTransform(Transform target) => LightManager.instance.LightAround(target);
}
