#pragma once

#include "engine/render/Colour.h"
#include "engine/scene/Component.h"

class Label;

/// What a row of a feed says.
struct FeedEntry
{
    std::string Message;
    std::string Value; ///< stands before it, in rows that have a place for that
    Colour ValueColor;
};

/// A row of a feed: it moves on as newer ones come, and fades when its time is up.
class ReporterUIItem : public Component
{
public:
    /// Shows an entry in the first place, smaller if it is wider than the feed.
    void SetContent(const FeedEntry& entry);

    /// Sets out for the next place.
    void MoveItemUpByOffset(float offset, float moveSpeed);

    /// Shortens or lengthens the time that it has left.
    void AdjustDecayTime(float factor);

    /// Whether it can be seen; if not, it is free for another entry.
    bool IsOnScreen() const { return Object().IsActiveSelf(); }

    /// Whether it is on its way to another place.
    bool IsMoving() const { return IsOnScreen() && m_Offset != m_Destination; }

    /// Whether its time is up.
    bool IsFading() const { return m_TimeLeft <= 0; }

    DESCRIBE_AFTER(Component, ReporterUIItem, m_MessageText, m_ValueText, m_DestroySeconds)

private:
    void OnUpdate() override;

    Ref<Label> m_MessageText;
    Ref<Label> m_ValueText; ///< may be none
    float m_DestroySeconds = 5;
    float m_TimeLeft = 0; ///< below 0 while it fades
    float m_Offset = 0;   ///< down from the first place
    float m_Destination = 0;
    float m_MoveSpeed = 0;
};
