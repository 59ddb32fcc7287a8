using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Watches one truck, and gives it penalty seconds for driving beside the track and for taking shortcuts.
/// </summary>
public class TrackReferee : ZorvBehaviour
{
    private const float ForgivenPerMetre = 0.25f; // metres off the track that are forgiven for each metre on it
    private const float PaidAtATime = 36f; // metres: a long shortcut is paid for bit by bit, so that a driver who turns back is spared the rest

    private readonly IListener listener;
    private readonly IEventTrackSettings info;
    private readonly RacingLine racingLine;
    private readonly Placement truckTransform;
    private readonly float finish; // metres along the line
    private float lastValidProgress,
        skipTrackDistance,
        offTrackDistance;
    private float chargedUpTo; // how far the shortcut has led that is being paid for

    public enum TrackingState
    {
        OnTrack,
        SkippingTrack,
        OffTrack,
    }

    public interface IListener
    {
        /// <summary>Called for a shortcut.</summary>
        void OnPenaltyApplied(float timePenalty);

        void OnOffTrackPenaltyApplied(float timePenalty);
    }

    public TrackProgressTracker Tracker { get; }
    public TrackingState State { get; private set; }

    /// <summary>
    /// What the truck has paid since it left the track, in seconds, not counting a penalty that is just being reported.
    /// </summary>
    public float AlreadyPaid { get; private set; }

    // Behind the finish there is nothing to gain.
    private float Reached => MathF.Min(Tracker.CurrentProgressUnrestricted, finish);
    private bool HasSkippedTrack => Reached > MathF.Max(Tracker.MaxProgress, lastValidProgress + info.MaximumTrackSkip);

    // A truck that is only nearer to a later stretch than to its own has not come to it yet, nor has one on the run-out
    // of the finish.
    private bool IsOnLaterStretch =>
        HasSkippedTrack
        && Tracker.CurrentProgressUnrestricted < finish
        && !IsBeside(Tracker.StateUnrestricted.closestPoint);

    public TrackReferee(
        RacingLine racingLine,
        VehicleTruck truck,
        TrackProgressTracker tracker,
        IEventTrackSettings info,
        IListener listener
    )
        : base("TrackReferee")
    {
        this.racingLine = racingLine;
        this.info = info;
        this.listener = listener;
        truckTransform = truck.Placement;
        Tracker = tracker;
        lastValidProgress = tracker.CurrentProgress;
        int line = racingLine.looped ? -1 : Array.FindIndex(racingLine.Nodes, static node => node.isFinishLine);
        finish =
            line < 0
                ? float.PositiveInfinity
                : racingLine.Path.GetDistanceToInterpolatedNode(racingLine.Path.GetInterpolatedPointIndex(line));
        AddEventFixedUpdate();
    }

    public void NewLap()
    {
        lastValidProgress = chargedUpTo = 0f;
        Tracker.LapReset();
    }

    /// <summary>
    /// Whether the truck comes to a node from behind, and has neither driven half the way to it nor begun to pay for
    /// that. A truck that comes the right way has only taken a shortcut.
    /// </summary>
    public bool CheckReverseFinish(int nodeID)
    {
        float way = racingLine.Path.GetDistanceToInterpolatedNode(racingLine.Path.GetInterpolatedPointIndex(nodeID));
        bool isFromBehind = racingLine.looped || Tracker.CurrentProgressUnrestricted >= way;
        return isFromBehind && MathF.Max(lastValidProgress, chargedUpTo) < way / 2f;
    }

    /// <summary>
    /// Charges for a shortcut that is still under way. Must be called at each split and at the finish.
    /// </summary>
    public void ApplyPendingPenalties()
    {
        if (HasSkippedTrack)
            PayForShortcut(float.PositiveInfinity);
    }

    public override void FixedUpdate()
    {
        if (truckTransform == null || racingLine == null)
            return;
        bool isOutside = IsBeside(racingLine.Path.GetPointOnSpline(Tracker.CurrentProgress));
        switch (State)
        {
            case TrackingState.OnTrack:
                offTrackDistance = MathF.Max(
                    0f,
                    offTrackDistance - ForgivenPerMetre * MathF.Max(0f, Tracker.ProgressDelta)
                );
                if (!isOutside)
                {
                    lastValidProgress = Tracker.CurrentProgress;
                    AlreadyPaid = 0f;
                }
                else if (IsOnLaterStretch)
                    BeginSkip();
                else
                    State = TrackingState.OffTrack;
                break;
            case TrackingState.OffTrack when IsOnLaterStretch:
                BeginSkip();
                break;
            case TrackingState.OffTrack when isOutside:
                if (Tracker.CurrentProgress < finish)
                    offTrackDistance = MathF.Max(0f, offTrackDistance + Tracker.ProgressDelta);
                lastValidProgress = Tracker.CurrentProgress;
                if (offTrackDistance >= info.MaxOffTrackDistance)
                    ApplyOffTrackPenalty();
                break;
            case TrackingState.OffTrack:
                State = TrackingState.OnTrack;
                break;
            case TrackingState.SkippingTrack:
                if (!isOutside)
                    State = TrackingState.OnTrack;
                else if (Reached <= Tracker.MaxProgress)
                    State = TrackingState.OffTrack; // the truck has turned back
                if (!IsOnLaterStretch)
                    break;
                skipTrackDistance = MathF.Max(
                    0f,
                    skipTrackDistance + MathF.Min(Tracker.UnrestrictedProgressDelta, info.MaximumTrackSkip)
                );
                if (skipTrackDistance >= info.MaxTrackSkipGraceDistance)
                    PayForShortcut(PaidAtATime);
                break;
        }
    }

    private bool IsBeside(Vector3 place)
    {
        Vector3 position = truckTransform.Position,
            aside = (position - place).RemoveY();
        return aside.Length() > GetCurrentTrackWidth(position, aside) + info.TrackWidthBuffer;
    }

    private float GetCurrentTrackWidth(Vector3 truckPos, Vector3 directionToLine)
    {
        int start = 0,
            end = 0;
        float share = racingLine.Path.GetInterplationBetweenControlNodes(truckPos, ref start, ref end);
        Vector3 left = Vector3.Cross(
            racingLine.GetTrackDirection(racingLine.Path.GetClosestInterpolatedNodeIndex(truckPos)),
            Vector3.UnitY
        );
        TrackNode from = racingLine.Nodes[start],
            to = racingLine.Nodes[end];
        return Vector3.Dot(directionToLine, left) > 0f
            ? Numbers.Lerp(from.leftDist, to.leftDist, share)
            : Numbers.Lerp(from.rightDist, to.rightDist, share);
    }

    private void BeginSkip() => (skipTrackDistance, State) = (0f, TrackingState.SkippingTrack);

    // The penalty comes while the truck is off the track, and not in one lump when it returns, so that the driver knows
    // what it is for.
    private void ApplyOffTrackPenalty()
    {
        float seconds = offTrackDistance / info.MaxOffTrackDistance * info.OffTrackPenaltyMultiplier;
        offTrackDistance = 0f;
        listener.OnOffTrackPenaltyApplied(seconds);
        AlreadyPaid += seconds;
    }

    private void PayForShortcut(float mostMetres)
    {
        float gained = Reached - lastValidProgress,
            paid = MathF.Min(gained, mostMetres);
        if (gained < 0f)
            return;
        float seconds = paid / info.AverageSpeed * info.SkipPenaltyMultiplier;
        listener.OnPenaltyApplied(seconds);
        AlreadyPaid += seconds;
        chargedUpTo = Reached;
        skipTrackDistance = offTrackDistance = 0f;
        lastValidProgress += paid;
        if (paid < gained)
            return;
        Tracker.ResetProgress();
        State = TrackingState.OnTrack;
        lastValidProgress = Tracker.CurrentProgress;
    }
}
