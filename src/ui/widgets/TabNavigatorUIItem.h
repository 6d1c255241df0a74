#pragma once

#include "engine/base/Event.h"
#include "ui/widgets/BaseUITab.h"

class Toggle;

/// Makes the toggle on its object a tab, which opens a page.
class TabNavigatorUIItem : public Component
{
public:
    const Ref<BaseUITab>& Tab() const { return m_Tab; }

    /// Turns the toggle on and opens the page, or turns it off and closes the page.
    void SetOpenClose(bool isOpen);

    Event<Ref<BaseUITab>> OnOpenTab; ///< the toggle was turned on

    DESCRIBE_AFTER(Component, TabNavigatorUIItem, m_Tab, OnOpenTab)

private:
    void OnCreate() override;
    void OnNavigate(bool isOpen);

    Toggle& OwnToggle();

    Ref<BaseUITab> m_Tab;
    Ref<Toggle> m_Toggle;
};
