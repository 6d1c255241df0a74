#include "core/util/Property.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/SceneFixture.h"

/// Notes the values that it hears of.
class PropertyListener : public Component
{
public:
    DESCRIBE_AFTER(Component, PropertyListener)

    void OnChanged(const int& value)
    {
        Heard.push_back(value);
        if (Then)
            Then();
    }
    void OnChangedFrom(int value, int previous) { Heard.push_back(100 * previous + value); }

    std::vector<int> Heard;
    std::function<void()> Then;
};
COMPONENT(PropertyListener)

class PropertyTest : public SceneFixture
{
protected:
    static std::vector<int> TakeHeard(PropertyListener& listener) { return std::exchange(listener.Heard, {}); }

    Property<int> m_Property{1};
    Ref<PropertyListener> m_First = SceneObject::Create("first")->Add<PropertyListener>();
    Ref<PropertyListener> m_Second = SceneObject::Create("second")->Add<PropertyListener>();
};

TEST_F(PropertyTest, EveryWriteCallsAllListenersInTheirOrder)
{
    std::vector<int> heard;
    m_Property.AddEvent(m_First.Get(), &PropertyListener::OnChanged);
    m_Property.AddEvent(m_First.Get(), &PropertyListener::OnChangedFrom);
    const auto token = m_Property.AddEvent([&](int value) { heard.push_back(value); });
    m_Property.AddEventAndFire([&](int value, int previous) { heard.push_back(100 * previous + value); });
    EXPECT_EQ(heard, std::vector{101});

    m_Property.SetValue(2);
    m_Property.Fire(2);
    EXPECT_EQ(m_Property.Value(), 2);
    EXPECT_EQ(TakeHeard(*m_First), (std::vector{2, 102, 2, 202}));
    EXPECT_EQ(heard, (std::vector{101, 2, 102, 2, 202}));

    m_Property.RemoveEvent(token);
    m_Property.Fire();
    EXPECT_EQ(heard.size(), 6u);
    m_Property.RemoveAllEvents();
    m_Property.Fire();
    EXPECT_EQ(heard.size(), 6u);
}

TEST_F(PropertyTest, ComponentsHearOnlyWhileTheyRun)
{
    m_First->SetEnabled(false);
    m_Second->Object().SetActive(false);
    m_Property.AddEventAndFire(m_First.Get(), &PropertyListener::OnChanged);
    m_Property.AddEvent(m_Second.Get(), &PropertyListener::OnChanged);
    m_Property.SetValue(2);
    EXPECT_EQ(TakeHeard(*m_First), std::vector{1});
    EXPECT_TRUE(m_Second->Heard.empty());

    m_First->SetEnabled(true);
    m_Second->Object().SetActive(true);
    m_Property.SetValue(3);
    EXPECT_EQ(TakeHeard(*m_First), std::vector{3});
    EXPECT_EQ(TakeHeard(*m_Second), std::vector{3});

    m_First->Object().Destroy();
    RunFrames(1);
    m_Property.SetValue(4);
    EXPECT_EQ(TakeHeard(*m_Second), std::vector{4});
}

TEST_F(PropertyTest, ListenersOfOneComponentAreCalledAndRemovedTogether)
{
    int unbound = 0;
    m_Property.AddEvent([&](int) { ++unbound; });
    for (const auto& listener : {m_First, m_Second, m_First})
    {
        m_Property.AddEvent(listener.Get(), &PropertyListener::OnChanged);
        m_Property.AddEvent(listener.Get(), &PropertyListener::OnChangedFrom);
    }
    m_Property.Fire(*m_First);
    EXPECT_EQ(TakeHeard(*m_First), (std::vector{1, 101, 1, 101}));
    EXPECT_TRUE(m_Second->Heard.empty());
    EXPECT_EQ(unbound, 0);

    m_Property.RemoveEvent(m_First.Get(), &PropertyListener::OnChanged);
    m_Property.RemoveEvent(*m_Second);
    m_Property.Fire();
    EXPECT_EQ(TakeHeard(*m_First), (std::vector{101, 101}));
    EXPECT_TRUE(m_Second->Heard.empty());
    EXPECT_EQ(unbound, 1);
}

TEST_F(PropertyTest, ListenersMayFailAndChangeTheProperty)
{
    m_Property.AddEvent(m_First.Get(), &PropertyListener::OnChanged);
    m_Property.AddEvent(m_Second.Get(), &PropertyListener::OnChangedFrom);
    m_First->Then = [] { throw InvalidOperation("on purpose"); };
    m_Property.SetValue(2);
    EXPECT_EQ(TakeHeard(*m_Second), std::vector{102});
    EXPECT_EQ(TakeLog(LogType::Exception).size(), 1u);

    m_First->Then = [this] {
        m_First->Then = nullptr;
        m_Property.AddEventAndFire(m_First.Get(), &PropertyListener::OnChanged);
        m_Property.SetValue(4);
        m_Property.RemoveAllEvents();
    };
    m_Property.SetValue(3);
    EXPECT_EQ(TakeHeard(*m_First), (std::vector{2, 3, 3, 4, 4}));
    EXPECT_EQ(TakeHeard(*m_Second), (std::vector{304, 203}));
    m_Property.Fire();
    EXPECT_TRUE(m_First->Heard.empty());
}
