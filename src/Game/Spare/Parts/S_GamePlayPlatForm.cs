/*
 * Maps a named event to a clip, a voice and the number of one of its takes, then plays them
 * together. The number is checked first, so one out of range plays neither clip nor voice.
 */
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Motions;

namespace Marrowbloom.Game.Spare.Parts;

/// <summary>Lets Marlo react with a clip and a line of his voice.</summary>
internal sealed class S_GamePlayPlatForm(Animator girlAnimation) : Component
{
    /// <param name="audioType">What has happened.</param>
    /// <param name="audioNumber">Of a star: the line, from 1; 0 leaves it to chance.</param>
    public void PlayAudio(string audioType, int audioNumber)
    {
        (string Trigger, string Voice, int Line) reaction = audioType switch
        {
            "IdealState" => ("hi", "BallonSuggest", 0),
            "Objective" => ("hi", "ObjectiveSound", 0),
            "LevelFailed" => ("sad", "LevelFailedSound", 1),
            "Star" => ("clap", "MotivationSound", audioNumber),
            "Power" => ("clap", "PowerSound", 1),
            "LevelComplete" => ("jump", "LevelCompleteSound", 2),
            "LoopAnimationJump" or "LoopAnimationClap" => (audioType, "", 0),
            _ => ("", "", 0),
        };
        var voice = reaction.Voice.Length > 0 ? Host.Sound.Find(reaction.Voice) : null;
        // Without a voice the upper comparison is with null and so false; with three takes, 0 to 3
        // pass and 4 stops here.
        if (reaction.Line < 0 || reaction.Line > voice?.Takes.Count)
            return;
        girlAnimation.Play(reaction.Trigger);
        if (reaction.Trigger == "clap")
            Host.Sound.Play("GirlClapping");
        if (voice is not null)
            Host.Sound.Play(voice, take: reaction.Line > 0 ? reaction.Line - 1 : Host.Effects.Next(voice.Takes.Count));
    }

    public void StopLoop() => girlAnimation.Play("stop");
}
