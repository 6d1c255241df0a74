/*
 * Plays a clip over a pose and fades to it from the one before. Both keep running during a blend
 * and start from the same pose below; an empty clip leaves that pose as it is.
 */
#include "engine/posing/ClipLayer.h"

#include "engine/posing/Clip.h"

void ClipLayer::Playing::Advance(float seconds)
{
    if (!What)
        return;
    Time += seconds / What->Seconds;
    Time = What->Loop ? glm::fract(Time) : std::min(Time, 1.0f);
}

void ClipLayer::Playing::Apply(PoseKeys& pose) const
{
    if (What)
        What->Apply(Time, pose);
}

void ClipLayer::Advance(const Asset<Clip>& clip, float seconds)
{
    if (clip != m_Present.What)
    {
        // A blend that is cut short turns round, or goes on from the clip that shows more.
        const bool isReturn = clip == m_Last.What;
        if (isReturn || m_Share >= 0.5f)
            m_Last = m_Present;
        // Going back at a share of 0.3 continues at 0.7, which shows the same mixture, so nothing
        // jumps.
        m_Share = isReturn ? 1 - m_Share : 0;
        m_Present = {clip};
    }
    const float fade = clip ? clip->Fade : Clip::USUAL_FADE;
    m_Share = fade > 0 ? std::min(m_Share + seconds / fade, 1.0f) : 1;
    m_Present.Advance(seconds);
    m_Last.Advance(seconds);
}

void ClipLayer::Apply(PoseKeys& pose) const
{
    if (m_Share >= 1)
        return m_Present.Apply(pose);
    auto present = pose;
    m_Present.Apply(present);
    m_Last.Apply(pose);
    MixPoses(pose, present, glm::smoothstep(0.0f, 1.0f, m_Share));
}
