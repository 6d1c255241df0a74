#include "engine/base/Event.h"

#include "engine/base/Errors.h"

#include <gtest/gtest.h>

struct Listener : Referable
{
    using Referable::EndReferences;

    std::vector<int> Heard;
    std::function<void()> Then;

    void OnValue(int value)
    {
        Heard.push_back(value);
        if (Then)
            Then();
    }
    void OnOther(const int& value) { Heard.push_back(-value); }
};

TEST(EventTest, RemovesTheLastEqualListener)
{
    Event<int> event;
    Listener a;
    Listener b;
    event.Add(&a, &Listener::OnValue);
    event.Add(&a, &Listener::OnOther);
    event.Add(&b, &Listener::OnValue);
    event.Add(&a, &Listener::OnValue);
    const auto token = event.Add([&](int value) { b.Heard.push_back(10 * value); });
    event(1);
    EXPECT_EQ(a.Heard, (std::vector{1, -1, 1}));
    EXPECT_EQ(b.Heard, (std::vector{1, 10}));

    event.Remove(&a, &Listener::OnValue);
    event.Remove(&b, &Listener::OnOther);
    event.Remove(token);
    event(2);
    EXPECT_EQ(a.Heard, (std::vector{1, -1, 1, 2, -2}));
    EXPECT_EQ(b.Heard, (std::vector{1, 10, 2}));
}

TEST(EventTest, RaisesOverThoseWhoListenedAtItsStart)
{
    Event<int> event;
    Listener changer;
    Listener removed;
    Listener dead;
    Listener added;
    for (auto* listener : {&changer, &removed, &dead})
        event.Add(listener, &Listener::OnValue);
    changer.Then = [&] {
        event.Remove(&removed, &Listener::OnValue);
        dead.EndReferences();
        event.Add(&added, &Listener::OnValue);
    };
    event(1);
    EXPECT_EQ(removed.Heard.size(), 1u);
    EXPECT_TRUE(dead.Heard.empty() && added.Heard.empty());
    changer.Then = nullptr;
    event(2);
    EXPECT_EQ(removed.Heard.size(), 1u);
    EXPECT_EQ(added.Heard, std::vector{2});

    changer.Then = [] { throw InvalidOperation("on purpose"); };
    EXPECT_THROW(event(3), InvalidOperation);
    EXPECT_EQ(added.Heard, std::vector{2});
    changer.EndReferences();
    added.EndReferences();
    EXPECT_TRUE(event.IsEmpty());
}
