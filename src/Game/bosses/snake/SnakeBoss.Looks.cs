namespace Vorax.Bosses;

// What all see and hear of what it does. While it hunts its step counts the bombs.
public sealed partial class SnakeBoss
{
    private const string BrokenNode = "Enemy_Snake_Boss_Break_Node";
    private const string LastCry = "Boss_Maw_Final_Death";

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        bool isNew = !activity.Continues(last);
        switch (activity.What)
        {
            case (byte)SnakeEnemyStates.TelegraphRam when isNew:
                PostNews("Enemy_Snake_Boss_Telegraph", age);
                break;
            case (byte)SnakeEnemyStates.Ram when isNew:
                PostNews("Enemy_Snake_Boss_Charge", age);
                break;
            case (byte)SnakeEnemyStates.Damaged when isNew:
                World.Sound.SetState("Boss_Combat", "Boss_State_Change");
                if (!IsDecidedHere)
                    PostNews(BrokenNode, age);
                break;
            case (byte)SnakeEnemyStates.Follow when !isNew && IsNews(age):
                onSpawnDuringFollow.Raise();
                break;
            // At the end of its entrance.
            case Activities.AtRest when last.What == (byte)SnakeEnemyStates.FollowSpline:
                PostNews("Enemy_Snake_Boss_Charge", age);
                break;
        }
    }

    // Where it is decided it cries before it bursts.
    protected override void ShowDeathEffect(PlayerEntity? killingEntity)
    {
        base.ShowDeathEffect(killingEntity);
        World.Sound.Post(LastCry, Object);
    }
}
