using System;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Gives access to a screen's animator. Every change switches it on, and three seconds of game time later it is
/// switched off again, so that idle screens cost nothing. On a screen without an animator, changes do nothing and
/// reading is an error.
/// </summary>
public sealed class AnimatorInterceptor
{
    private const float IdleSeconds = 3f;

    private readonly SceneObject _gameObject;
    private StateAnimator? _animator;
    private Task? animationCompletionTask;
    private float timeSinceAnimatorChange;

    public AnimatorInterceptor(SceneObject gameObject)
    {
        ArgumentNullException.ThrowIfNull(gameObject);
        if (!gameObject.Exists())
            throw new ArgumentException("The GameObject has been destroyed.", nameof(gameObject));
        _gameObject = gameObject;
        if (Find() is { Enabled: true })
            WatchForIdle();
    }

    public bool Enabled
    {
        get => Animator.Enabled;
        set => Animator.Enabled = value;
    }

    public AnimatorUpdateMode UpdateMode
    {
        get => Animator.UsesRealTime ? AnimatorUpdateMode.UnscaledTime : AnimatorUpdateMode.Normal;
        set => Animator.UsesRealTime = value == AnimatorUpdateMode.UnscaledTime;
    }

    public WaitForAnimator WaitForAnimator => new(Animator);

    private StateAnimator Animator =>
        Find() ?? throw new InvalidOperationException("Animator is null. Please check the HasAnimator method first.");

    public bool HasAnimator() => Find() is not null;

    public bool GetBool(string name) => Animator.GetBool(name);

    public bool GetBool(int id) => Animator.GetBool(id);

    public float GetFloat(string name) => Animator.GetFloat(name);

    public float GetFloat(int id) => Animator.GetFloat(id);

    public int GetInteger(string name) => Animator.GetInteger(name);

    public int GetInteger(int id) => Animator.GetInteger(id);

    public AnimatorState GetCurrentAnimatorStateInfo(int layer) => Animator.CurrentState(layer);

    public void Play(string stateName) => Play(stateName, 0f);

    public void Play(string stateName, float normalisedTime) => Change()?.Play(stateName, 0, normalisedTime);

    public void SetBool(string name, bool value) => Change()?.SetBool(name, value);

    public void SetBool(int id, bool value) => Change()?.SetBool(id, value);

    public void SetFloat(string name, float value) => Change()?.SetFloat(name, value);

    public void SetFloat(int id, float value) => Change()?.SetFloat(id, value);

    public void SetInteger(string name, int value) => Change()?.SetInteger(name, value);

    public void SetInteger(int id, int value) => Change()?.SetInteger(id, value);

    public void SetTrigger(string name) => Change()?.SetTrigger(name);

    public void SetTrigger(int id) => Change()?.SetTrigger(id);

    public void ResetTrigger(string name) => Change()?.ResetTrigger(name);

    public void ResetTrigger(int id) => Change()?.ResetTrigger(id);

    public void Rebind() => Find()?.Rebind();

    /// <summary>The animator; null when there is none, or it has been destroyed.</summary>
    private StateAnimator? Find()
    {
        if (!_animator.Exists())
            _animator = _gameObject.Exists() ? _gameObject.GetComponent<StateAnimator>() : null;
        return _animator;
    }

    private StateAnimator? Change()
    {
        if (Find() is not { } animator)
            return null;
        animator.Enabled = true;
        WatchForIdle();
        return animator;
    }

    private void WatchForIdle()
    {
        timeSinceAnimatorChange = 0f;
        if (animationCompletionTask is null or { IsCompleted: true })
            animationCompletionTask = WaitForAnimationComplete();
    }

    private async Task WaitForAnimationComplete()
    {
        // One task watches for as long as there is an animator: a new one for each trick of a run would create garbage.
        var change = Wait.Until(() => timeSinceAnimatorChange < IdleSeconds || !_animator.Exists());
        do
        {
            while (timeSinceAnimatorChange < IdleSeconds)
            {
                timeSinceAnimatorChange += Clock.Delta;
                await Wait.EndOfFrame;
            }
            if (_animator.Exists())
                _animator.Enabled = false;
            await change;
        } while (_animator.Exists());
    }
}
