#pragma once

#include "engine/scene/Component.h"

/// Keeps a finger that comes down on this widget from walking, looking or shooting.
class WidgetIgnoresTouch : public Component
{
public:
    DESCRIBE_AFTER(Component, WidgetIgnoresTouch)

private:
    void OnEnable() override;
    void OnLateUpdate() override;
    void OnDisable() override;

    void Register() const;

    static inline int32_t s_LastUIHash = 0;

    int32_t m_UIHash = ++s_LastUIHash; ///< names the widget's area
};
