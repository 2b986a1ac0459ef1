namespace Vorax;

public sealed partial class LocalizationManager
{
    public enum Language
    {
        English = 0,
        French = 1,
        German = 2,
        Japanese = 3,
        Korean = 4,
        Spanish = 5,

        /// <summary>Nobody has chosen yet.</summary>
        Undefined = 6,
    }
}
