#include "core/util/LimitedQueue.h"

using Items = std::vector<int>;

static Items ItemsOf(const LimitedQueue<int>& queue)
{
    Items items;
    std::ranges::copy(queue, std::back_inserter(items));
    return items;
}

static void Fill(LimitedQueue<int>& queue, int first, int last)
{
    for (int i = first; i <= last; ++i)
        queue.Enqueue(i);
}

TEST(LimitedQueueTest, AFullQueueKeepsTheLatestItems)
{
    LimitedQueue<int> queue(3);
    Fill(queue, 1, 4);
    EXPECT_EQ(ItemsOf(queue), (Items{2, 3, 4}));
    EXPECT_EQ(queue[0], 2);
    EXPECT_EQ(queue[2], 4);
    EXPECT_THROW(queue[-1], IndexOutOfRange);
    EXPECT_THROW(queue[3], IndexOutOfRange);

    for (int i = 2; i <= 4; ++i)
        EXPECT_EQ(queue.Dequeue(), i);
    EXPECT_THROW(queue.Dequeue(), InvalidOperation);
    EXPECT_THROW(queue[0], IndexOutOfRange);

    Fill(queue, 5, 6);
    queue.Clear();
    queue.Enqueue(7);
    EXPECT_EQ(ItemsOf(queue), Items{7});
}

TEST(LimitedQueueTest, TheCapacityMovesBetweenItsLimits)
{
    LimitedQueue<int> queue(3, 3, 10);
    Fill(queue, 1, 12);
    queue.IncreaseCapacity();
    Fill(queue, 13, 13);
    EXPECT_EQ(ItemsOf(queue), (Items{10, 11, 12, 13}));

    queue.DecreaseCapacity();
    EXPECT_EQ(queue.Capacity(), 3);
    EXPECT_EQ(ItemsOf(queue), (Items{11, 12, 13}));
    queue.DecreaseCapacity();
    EXPECT_EQ(queue.Capacity(), 3);
    EXPECT_EQ(ItemsOf(queue), (Items{12, 13}));

    for (int i = 0; i < 9; ++i)
        queue.IncreaseCapacity();
    EXPECT_EQ(queue.Capacity(), 10);
    Fill(queue, 14, 30);
    EXPECT_EQ(queue.Count(), 10);
    EXPECT_EQ(queue[0], 21);

    LimitedQueue<int> fixed(3);
    EXPECT_THROW(fixed.IncreaseCapacity(), InvalidOperation);
    EXPECT_THROW(fixed.DecreaseCapacity(), InvalidOperation);
}

TEST(LimitedQueueTest, AWalkGoesOnThroughWhatTheQueueHoldsByThen)
{
    LimitedQueue<int> queue(3);
    Fill(queue, 1, 2);
    Items seen;
    for (const int item : queue)
    {
        seen.push_back(item);
        if (item < 10)
            queue.Enqueue(item * 10);
    }
    EXPECT_EQ(seen, (Items{1, 2, 20}));
}

TEST(LimitedQueueTest, ImpossibleCapacitiesAreRefused)
{
    EXPECT_THROW(LimitedQueue<int>(0), ArgumentError);
    EXPECT_THROW(LimitedQueue<int>(3, 0, 3), ArgumentError);
    EXPECT_THROW(LimitedQueue<int>(2, 3, 4), ArgumentError);
    EXPECT_THROW(LimitedQueue<int>(5, 3, 4), ArgumentError);
}
