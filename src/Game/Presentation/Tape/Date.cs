namespace Morvane;

/// <summary>The date on the footage.</summary>
[Pending]
public sealed class Date : Component
{
    public Label textMesh = null!;
    public int yearMin;
    public int yearMax;
    public string[] Months = [];
    public int[] Days = [];
    public int year;
    public int currentMonth;
    public int currentDay;

    public void UpdateDay() { }
}
