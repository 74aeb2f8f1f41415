/*
 * Turns presses on the character into animations with points, sound, shake and a reaction.
 * OnCharacterClicked raises a flag and starts PlayTapSequenceAsync if none is running; its loop
 * asks the runtime for the data of each tap only when that tap begins. CancelTap leads back to
 * rest, both at the end of the loop and before the action changes or the window is cleared.
 */
namespace Velmorin.Client.Features;

// One tap plays at a time. All that come meanwhile count as one more.
partial class InteractiveSceneWindow
{
    const float MaxShakeRotation = 0.5f;

    static readonly Vector2 maxShakePosition = new(19.2f, 10.8f);

    /// <summary>
    /// Over from the start, so the first click finds no running sequence and begins one.
    /// </summary>
    Lifetime tapping = Lifetime.Over;
    bool tapQueued;
    bool finishTapInProgress;
    Tween? shaking;

    void OnCharacterClicked()
    {
        // Clicks during a finishing tap are dropped, not queued.
        if (finishTapInProgress) return;
        pointsBar.Beat();
        tapQueued = true;
        if (!tapping.IsOver) return;
        tapping = Showing.Nested();
        tapping.Start(PlayTapSequenceAsync);
    }

    async Task PlayTapSequenceAsync(CancellationToken token)
    {
        try
        {
            while (tapQueued)
            {
                // Lowered before the wait: done afterwards, it would wipe out a click made during
                // the animation.
                tapQueued = false;
                await PlayTap(runtime.GetTapData(), token);
            }
        }
        finally
        {
            // After a cancellation a newer sequence may already be stored in tapping, and
            // CancelTap would end that one instead.
            if (!token.IsCancellationRequested) CancelTap();
        }
    }

    async Task PlayTap(InteractiveSceneRuntime.TapData tap, CancellationToken token)
    {
        SetPoints(tap.PointsAfter);
        Shake(tap.Shake);
        reactions.React(tap);
        this.PlaySound(tap.IsFinishTap ? "level_up" : tap.TapAnim == "photo" ? "camera_shutter" : "heart");
        if (!tap.IsFinishTap)
        {
            await skeletonPlayer.PlayOneShot(tap.TapAnim, token);
            PlayCurrentIdle();
            return;
        }
        // Stays off until the loop ends and CancelTap turns it on again, so no click can queue
        // behind a finishing tap.
        SetInteractionEnabled(false);
        pointsBar.Burst();
        await skeletonPlayer.PlayOneShot(tap.TapAnim, token);
        skeletonPlayer.PlayLoop(tap.IdleAfter);
        // The bar keeps the finishing value through the animation and is emptied only now.
        SetPoints(0);
    }

    void CancelTap()
    {
        tapping.End();
        tapQueued = false;
        SetInteractionEnabled(true);
    }

    /// <summary>Outfits and the dials themselves always work.</summary>
    void SetInteractionEnabled(bool enabled)
    {
        (finishTapInProgress, characterClickButton.Interactable) = (!enabled, enabled);
        actionsDial.SetInteractable(enabled);
    }

    void SetPoints(float points)
    {
        runtime.Points01 = points;
        pointsBar.Set(points, instant: false);
    }

    void Shake(InteractiveScenePoseDataAsset.ShakeData shake)
    {
        if (shake.Strength <= 0) return;
        // Another may still go on: she comes back to her place first.
        shaking?.Complete();
        // Strength scales both movements: 0.5 gives an offset of 9.6 by 5.4 and a rotation of
        // 0.25.
        shaking = this.Play(new TweenSequence()
            .Together(shakeContainer.ShakePosition(shake.Strength * maxShakePosition, shake.Duration, delay: shake.Delay))
            .Together(shakeContainer.ShakeRotation(shake.Strength * MaxShakeRotation, shake.Duration, delay: shake.Delay)));
    }

    void PlayCurrentIdle() => skeletonPlayer.PlayLoop(runtime.GetIdleAnim());
}
