namespace Morvane.Engine;

/// <summary>Changes pitch but not speed: two readers run through a short delay at another rate and take turns.</summary>
internal sealed class PitchShifter
{
    private const int Length = 4096;
    private const int Window = 1920;

    private readonly float[] delay = new float[Length];
    private int next;
    private float phase;

    public void Process(Span<float> samples, float pitch)
    {
        bool isActive = MathF.Abs(pitch - 1f) > 0.005f;
        float step = (1f - Math.Clamp(pitch, 0.25f, 4f)) / Window;
        foreach (ref float sample in samples)
        {
            delay[next] = sample;
            if (isActive)
            {
                phase += step;
                phase -= MathF.Floor(phase);
                float other = phase < 0.5f ? phase + 0.5f : phase - 0.5f;
                float weight = 1f - MathF.Abs((2f * phase) - 1f);
                sample = (Tap(phase * Window) * weight) + (Tap(other * Window) * (1f - weight));
            }

            next = (next + 1) & (Length - 1);
        }
    }

    private float Tap(float back)
    {
        int whole = (int)back;
        float newer = delay[(next - whole) & (Length - 1)];
        float older = delay[(next - whole - 1) & (Length - 1)];
        return newer + ((older - newer) * (back - whole));
    }
}
