#pragma once

#include "engine/scene/Component.h"

class Label;

/// One statistic of an item as a plain number, and what the next level adds to it.
class StatNumericUIItem : public Component
{
public:
    /// Shows a value.
    void Setup(std::string name, int32_t value, int32_t next);

    /// Shows the difference to the next level, or hides it.
    void DisplayDelta(bool isShown);

    /// Hides the row and takes it out of use.
    void Reset();

    /// Whether it is in use.
    bool IsActive() const;

    DESCRIBE_AFTER(Component, StatNumericUIItem, m_NameLabel, m_StatLabel, m_DeltaLabel)

private:
    Ref<Label> m_NameLabel;
    Ref<Label> m_StatLabel;
    Ref<Label> m_DeltaLabel;
};
