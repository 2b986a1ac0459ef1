namespace Vorax;

public sealed partial class AudioManager
{
    /// <summary>Pieces of music. Each name is the event that starts it.</summary>
    public enum MusicEvents
    {
        Music_Play_Stage_Music,
        Music_Play_FutureClubLoop,
        Music_Play_Menus,
        Music_Play_Stage1,
        Music_Play_Stage2,
        Music_Play_Tutorial_Music,
        Music_Play_Boss_Stage,
        Music_Play_Rig,
        Music_Play_Desert,
        Music_Play_City,
        Music_Play_Electro,
        Music_Play_Volcano,
        Music_Boss_Oil_Rig,
        Music_Boss_Desert,
        Music_Boss_City,
        Music_Boss_Electro,
        Music_Boss_Volcano,
    }
}
