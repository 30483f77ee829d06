# Leads to the screen on which the player gives his name, so nobody calls him by it yet.

story Tutorial_0001_01_00_00  支配人の名前
summary はじめての舞台を終え、アカネは支配人の名前をたずねる。

@scene 楽屋
@music 20
@enter アカネ left
@enter アオイ right
アカネ (smile): 初日、大成功！ポスターを作らなくちゃ！
アオイ: 出演、アカネ、アオイ。支配人……。
@effect アオイ はてな
アオイ (worried): このお名前は、鍵の札に書いてあったものですね。ご本名ですか？
アカネ (wow): えっ。わたし、ずっと札を読んでた！
アカネ (smile): あらためて教えて。ポスターのいちばん上に、何て書けばいい？

story Tutorial_0001_03_00_00  にぎやかな楽屋
summary フィルムの光から新しいピノたちが現れ、楽屋は急ににぎやかになる。

@scene 楽屋
@music 20
@enter アカネ left
@enter アオイ right
アカネ (wow): わあ、楽屋がいっぱい！いすが足りないよ！
アオイ: フィルムの光が、新しいピノたちを連れてきたのですね。
@effect アカネ きらきら
アカネ (smile): これだけいれば、どんなお芝居だってできちゃう！
アオイ (worried): ただ、舞台に立てる人数には限りがあります。配役を決めませんと。
アカネ (wow): はいはい！主役はわたし！……だよね？
アオイ (smile): それを決めるのが、支配人のお仕事です。さあ、まいりましょう。

story Tutorial_0001_02_00_00  ポスターの名前
summary 名前の入ったポスターができあがる。足りないのは、役者だ。

@scene 楽屋
@music 20
@enter アカネ left smile
@enter ゲンゾウ right
@effect アカネ きらきら
アカネ (smile): [u]さん。うん、いい名前！ポスターが急に本物らしくなった！
ゲンゾウ (worried): 名前はけっこうじゃが、その下が真っ白じゃぞ。役者が足りん。
アカネ (worried): ほかのピノたちは、あの夜からずっと眠ったままなんだよね。
ゲンゾウ: 舞台で呼んでみなされ。その鍵の音なら、きっと届く。
アカネ (smile): 行こう、[u]さん。だれが来てくれるかな！
