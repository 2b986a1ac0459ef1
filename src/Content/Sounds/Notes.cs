namespace Vorax.Content.Sounds;

/// <summary>
/// Every sound with a pitch is made of these, so that many at once make a chord. As they play they are moved into the key of
/// the place, see <see cref="SoundEngine.Tuning"/>.
/// </summary>
internal static class Notes
{
    public const float A1 = 55;
    public const float C2 = 65.41f;
    public const float D2 = 73.42f;
    public const float E2 = 82.41f;
    public const float G2 = 98;
    public const float A2 = 110;
    public const float C3 = 130.81f;
    public const float D3 = 146.83f;
    public const float E3 = 164.81f;
    public const float G3 = 196;
    public const float A3 = 220;
    public const float C4 = 261.63f;
    public const float D4 = 293.66f;
    public const float E4 = 329.63f;
    public const float G4 = 392;
    public const float A4 = 440;
    public const float C5 = 523.25f;
    public const float D5 = 587.33f;
    public const float E5 = 659.26f;
    public const float G5 = 783.99f;
    public const float A5 = 880;
    public const float C6 = 1046.5f;
    public const float D6 = 1174.66f;
    public const float E6 = 1318.51f;
    public const float G6 = 1567.98f;
    public const float A6 = 1760;
    public const float C7 = 2093;
    public const float E7 = 2637.02f;
}
