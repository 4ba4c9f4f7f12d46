namespace Morvane.Engine;

public abstract partial class Component
{
    internal void Receive(in Contact contact)
    {
        if (!IsRunning || !HadFirstFrame || !Type.HasContacts)
            return;

        try
        {
            OnContact(contact);
        }
        catch (Exception error) when (!World.ThrowsErrors)
        {
            Log.Error($"{GetType().Name}.{nameof(OnContact)} on '{Object.Name}' failed: {error}", this);
        }
    }

    internal void Receive(in TriggerTouch touch)
    {
        if (!IsRunning || !HadFirstFrame || !Type.HasTriggers)
            return;

        try
        {
            OnTrigger(touch);
        }
        catch (Exception error) when (!World.ThrowsErrors)
        {
            Log.Error($"{GetType().Name}.{nameof(OnTrigger)} on '{Object.Name}' failed: {error}", this);
        }
    }
}
