#pragma once

#include "engine/base/Event.h"
#include "engine/render/Area.h"
#include "engine/ui/TouchTarget.h"

class Rect;

/// Shows a part of a content that is larger than its own rectangle, and lets fingers move it.
class ScrollView : public TouchTarget
{
public:
    const Ref<Rect>& Content() const { return m_Content; }
    const Ref<Rect>& Viewport() const { return m_Viewport; }

    /// What part of the content is seen: from 0 at the left and the bottom to 1 at the right and the top.
    glm::vec2 Position() const;
    void SetPosition(glm::vec2 position);

    /// Scrolls as far as it takes to see an object of the content.
    void Reveal(SceneObject& object);

    /// Whether the content moves by itself.
    bool IsGliding() const;

    Event<glm::vec2> Changed; ///< the position has

    DESCRIBE_AFTER(TouchTarget, ScrollView, m_Content, m_Viewport, Changed)

protected:
    void OnCreate() override;
    void OnLateUpdate() override;
    void OnPress(const Touch& touch) override;
    void OnDrag(const Touch& touch) override;
    bool TakesDrag(glm::vec2 way) const override;

    /// Ends the content's own motion.
    void Stop() { m_IsMoving = false; }

private:
    /// Where the content's lower left corner is, seen from the viewport's pivot, and where it may be.
    glm::vec2 Corner() const;
    Area Room() const;
    void MoveTo(glm::vec2 corner);

    /// Whether the content is too large for the viewport, across and upwards.
    glm::bvec2 Overflows() const;

    void Glide();

    /// Raises the event if the position has changed.
    void Tell();

    Ref<Rect> m_Content;  ///< the viewport's first child, unless set
    Ref<Rect> m_Viewport; ///< the own rectangle, unless set
    glm::vec2 m_Told{0, 1};
    uint64_t m_Version = 0; ///< of the layout, when the content was last brought to its place
    bool m_IsMoving = false;
    glm::vec2 m_Speed{0}; ///< in units a second
    glm::vec2 m_Moved{0}; ///< by fingers in this frame
};
